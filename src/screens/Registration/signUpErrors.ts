import type { Errors } from '@/components/fields/FormRow/errors';
import { findCustomFieldError } from '@/components/fields/TRCustomField/customFieldError';
import { t } from '@/i18n/i18n';
import type { authCustomFieldsSelector } from '@/modules/profile/formFields';
import { validateEmail } from '@/utils/emails';

export type SignUpField = ReturnType<typeof authCustomFieldsSelector>[number];

/** By the name of a field, or by the id of one that the company has thought up. */
export type Values = Record<string, string | Date>;

const REQUIRED = ['password', 'confirmPassword', 'firstName', 'lastName', 'language'];

const isEmpty = (value: string | Date | undefined): boolean => !value || (typeof value === 'string' && !value.trim());

/** Keyboards put a blank behind a word that they have completed. It counts in no text that is compared with another. */
export function trimCompared(values: Values, fields: SignUpField[]): Values {
  const compared = fields.filter(({ type }) => type === 'text_dropdown').map(({ value }) => value);
  const trim = ([name, value]: [string, string | Date]) => [
    name,
    typeof value === 'string' && ['email', ...compared].includes(name) ? value.trim() : value,
  ];
  return Object.fromEntries(Object.entries(values).map(trim));
}

/** What keeps the form from being sent, beside the passwords. */
export function findErrors(values: Values, fields: SignUpField[]): Errors {
  const errors: Errors = {};
  for (const field of fields) {
    const error = findCustomFieldError(field, values[field.value], (label) => label.trim());
    if (error) errors[field.value] = error;
  }
  for (const name of REQUIRED) if (isEmpty(values[name])) errors[name] = t('register_form.field_required');
  if (isEmpty(values.email)) errors.email = t('register_form.field_required');
  else if (!validateEmail(String(values.email))) errors.email = t('register_form.mail_valid');
  return errors;
}
