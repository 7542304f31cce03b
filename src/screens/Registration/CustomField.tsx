import type { Ref } from 'react';
import type { TextInput } from 'react-native';
import { TRCustomFieldDate } from '@/components/fields/TRCustomField/TRCustomFieldDate';
import { TRCustomFieldDropdown } from '@/components/fields/TRCustomField/TRCustomFieldDropdown';
import { TRCustomFieldShortText } from '@/components/fields/TRCustomField/TRCustomFieldShortText';
import type { SignUpField } from './signUpErrors';

interface CustomFieldProps {
  /** Of a text to type. */
  ref: Ref<TextInput>;
  field: SignUpField;
  value: string | Date | undefined;
  hasError: boolean;
  onChange: (value: string | Date) => void;
}

/** The input for what a company asks. None for a kind that the app does not know. */
export function CustomField({ ref, field, value = '', hasError, onChange }: CustomFieldProps) {
  const { type, label, options } = field;
  const common = { label, hasError, setValue: onChange, testID: `registration-page-custom-field-${label}` };
  const text = typeof value === 'string' ? value : '';
  switch (type) {
    case 'short_text':
    case 'text_dropdown':
      return <TRCustomFieldShortText {...common} ref={ref} value={text} />;
    case 'dropdown':
      return <TRCustomFieldDropdown {...common} options={options} value={text} />;
    case 'date':
      return <TRCustomFieldDate {...common} value={typeof value === 'string' ? '' : value} />;
    default:
      return null;
  }
}
