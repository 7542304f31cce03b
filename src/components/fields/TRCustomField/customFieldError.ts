import { t } from '@/i18n/i18n';

/** There is an input for each of them; what a company asks beside them cannot be answered. */
export const KNOWN_TYPES = ['short_text', 'text_dropdown', 'dropdown', 'date'];

interface Field {
  type: string;
  isRequired: boolean;
  /** The first one chooses nothing. */
  options: { label: string }[];
}

/** Nothing where the answer will do. `toCompared` makes of a choice's label what a typed text has to equal. */
export function findCustomFieldError(
  { type, isRequired, options }: Field,
  value: string | Date | undefined,
  toCompared = (label: string) => label,
): string | undefined {
  if (!value) return isRequired && KNOWN_TYPES.includes(type) ? t('register_form.field_required') : undefined;
  const isFreeText = type !== 'text_dropdown' || options.slice(1).some(({ label }) => toCompared(label) === value);
  return isFreeText ? undefined : t('register_form.invalid_custom_field_value');
}
