/*
 * Builds the dropdown field's story group through createCustomFieldGroup.
 */
import { TRCustomFieldDropdown } from '@/components/fields/TRCustomField/TRCustomFieldDropdown';
import { createCustomFieldGroup } from '../customFieldGroup';

/**
 * Kept outside renderField so that every call passes the same array.
 */
const OPTIONS = [
  { value: '', label: 'Language' },
  { value: '1', label: 'Brazil' },
];

export default createCustomFieldGroup('CustomFieldDropdown', {
  title: 'Dropdown',
  getInitial: () => '',
  renderField: (props) => <TRCustomFieldDropdown {...props} options={OPTIONS} />,
});
