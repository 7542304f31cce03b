import { t } from '@/i18n/i18n';
import type { authCustomFieldsSelector } from '@/modules/profile/formFields';
import { validateEmail } from '@/utils/emails';
import { arePasswordsMatching, getPasswordRequirementsMessage, type PasswordType } from '@/utils/passwords';

export type SignUpField = ReturnType<typeof authCustomFieldsSelector>[number];

/** By the name of a field, or by the id of one that the company has thought up. */
export type Values = Record<string, string | Date>;
export type Errors = Record<string, string>;

/** There is an input for each of them; what a company asks beside them cannot be answered. */
export const KNOWN_TYPES = ['short_text', 'text_dropdown', 'dropdown', 'date'];

const REQUIRED = ['password', 'confirmPassword', 'firstName', 'lastName', 'language'];

const isEmpty = (value: string | Date | undefined): boolean => !value || (typeof value === 'string' && !value.trim());

/** While somebody types the passwords. Nothing for a field that has no error. */
export function findPasswordErrors(
  { password = '', confirmPassword = '' }: Values,
  type: PasswordType | '' | null | undefined,
  minLength: number,
): Errors {
  if (typeof password !== 'string' || typeof confirmPassword !== 'string' || !password) return {};
  const weakness = getPasswordRequirementsMessage(password, type, minLength);
  const mismatch = arePasswordsMatching(password, confirmPassword);
  return { ...(weakness && { password: weakness }), ...(mismatch && { confirmPassword: mismatch }) };
}

/** Keyboards put a blank behind a word that they have completed. It counts in no text that is compared with another. */
export function trimCompared(values: Values, fields: SignUpField[]): Values {
  const compared = fields.filter(({ type }) => type === 'text_dropdown').map(({ value }) => value);
  const trim = ([name, value]: [string, string | Date]) => [
    name,
    typeof value === 'string' && ['email', ...compared].includes(name) ? value.trim() : value,
  ];
  return Object.fromEntries(Object.entries(values).map(trim));
}

function findCustomError({ type, isRequired, options }: SignUpField, value: string | Date | undefined) {
  if (!value) return isRequired && KNOWN_TYPES.includes(type) ? t('register_form.field_required') : undefined;
  const isFreeText = type !== 'text_dropdown' || options.slice(1).some(({ label }) => label.trim() === value);
  return isFreeText ? undefined : t('register_form.invalid_custom_field_value');
}

/** What keeps the form from being sent, beside the passwords. */
export function findErrors(values: Values, fields: SignUpField[]): Errors {
  const errors: Errors = {};
  for (const field of fields) {
    const error = findCustomError(field, values[field.value]);
    if (error) errors[field.value] = error;
  }
  for (const name of REQUIRED) if (isEmpty(values[name])) errors[name] = t('register_form.field_required');
  if (isEmpty(values.email)) errors.email = t('register_form.field_required');
  else if (!validateEmail(String(values.email))) errors.email = t('register_form.mail_valid');
  return errors;
}
