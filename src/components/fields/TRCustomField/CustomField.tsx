import type { Ref } from 'react';
import type { TextInput } from 'react-native';
import { TRCustomFieldDate } from './TRCustomFieldDate';
import { TRCustomFieldDropdown } from './TRCustomFieldDropdown';
import { TRCustomFieldShortText } from './TRCustomFieldShortText';

interface CustomFieldProps {
  /** Of a text to type. */
  ref?: Ref<TextInput>;
  field: { type: string; label: string; options: { value: string; label: string }[] };
  value: string | Date | undefined;
  hasError: boolean;
  disabled?: boolean;
  onChange: (value: string | Date) => void;
  testID?: string;
}

/** The input for what a company asks. None for a kind that the app does not know. */
export function CustomField({ ref, field, value = '', onChange, ...props }: CustomFieldProps) {
  const { type, label, options } = field;
  const common = { ...props, label, setValue: onChange };
  const text = typeof value === 'string' ? value : '';
  switch (type) {
    case 'short_text':
    case 'text_dropdown':
      return <TRCustomFieldShortText {...common} ref={ref} value={text} />;
    case 'dropdown':
      return <TRCustomFieldDropdown {...common} options={options} value={text} />;
    case 'date':
      return <TRCustomFieldDate {...common} value={value} />;
    default:
      return null;
  }
}
