/*
 * Builds the date field's story group through createCustomFieldGroup.
 */
import { TRCustomFieldDate } from '@/components/fields/TRCustomField/TRCustomFieldDate';
import type { DateChoice } from '@/components/fields/TRDatePicker/dateChoice';
import { createCustomFieldGroup } from '../customFieldGroup';

export default createCustomFieldGroup<DateChoice>('CustomFieldDate', {
  title: 'Date',
  // A function, so the date is taken when called, not at import.
  getInitial: () => new Date(),
  renderField: (props) => <TRCustomFieldDate {...props} />,
});
