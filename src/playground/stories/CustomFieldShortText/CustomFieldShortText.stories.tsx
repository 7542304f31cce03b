/*
 * Builds the short text field's story group through createCustomFieldGroup, which supplies the
 * field's props.
 */
import { TRCustomFieldShortText } from '@/components/fields/TRCustomField/TRCustomFieldShortText';
import { createCustomFieldGroup } from '../customFieldGroup';

export default createCustomFieldGroup('CustomFieldShortText', {
  title: 'Short Text',
  getInitial: () => '',
  renderField: (props) => <TRCustomFieldShortText {...props} />,
});
