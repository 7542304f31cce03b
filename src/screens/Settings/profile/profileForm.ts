import type { Errors } from '@/components/fields/FormRow/errors';
import { findCustomFieldError, KNOWN_TYPES } from '@/components/fields/TRCustomField/customFieldError';
import { t } from '@/i18n/i18n';
import type { customFieldsGenerator } from '@/modules/profile/formFields';
import type { UserForm } from '@/modules/profile/types';
import type { UserTexts } from '@/modules/profile/userFields';
import { validateEmail } from '@/utils/emails';

export type ProfileField = ReturnType<ReturnType<typeof customFieldsGenerator>>[number];

/** What the user has answered since the form was opened, by the ids of the company's own fields. */
export type Answers = Record<string, string | Date | undefined>;

/** What the user has changed since the form was opened. */
export interface Changes {
  typed: Partial<UserTexts>;
  answers: Answers;
}

export const NO_CHANGES: Changes = { typed: {}, answers: {} };

const findChoice = ({ options, valueSelected }: ProfileField) =>
  options.slice(1).find(({ label }) => label === String(valueSelected ?? ''));

/** As the input takes it: of a list the id, of all others the text. */
function getStored(field: ProfileField): string {
  if (field.type === 'dropdown') return findChoice(field)?.value ?? '';
  return String(field.valueSelected ?? '');
}

export const getAnswer = (field: ProfileField, answers: Answers): string | Date =>
  answers[field.value] ?? getStored(field);

/** The stored answer is a choice that the company has withdrawn since. It stays until the user chooses anew. */
const isLeft = (field: ProfileField, answers: Answers): boolean =>
  field.type.endsWith('dropdown') &&
  Boolean(field.valueSelected) &&
  !findChoice(field) &&
  answers[field.value] === undefined;

export function validateCustomFields(customFields: ProfileField[], answers: Answers): Errors {
  const errors: Errors = {};
  for (const field of customFields) {
    const error = findCustomFieldError(field, getAnswer(field, answers));
    if (error && (field.isRequired || !isLeft(field, answers))) errors[field.value] = error;
  }
  return errors;
}

/** Those for which the company asks no more than everybody does. */
export function validateRequiredFields({ email, firstname, lastname }: UserTexts): Errors {
  const errors: Errors = {};
  if (email.trim() && !validateEmail(email)) errors.email = t('register_form.mail_valid');
  if (!firstname.trim()) errors.firstname = t('register_form.field_required');
  if (!lastname.trim()) errors.lastname = t('register_form.field_required');
  return errors;
}

/** In the order in which the user is led to them. Without the right to edit, only the time zone can be wrong. */
export function findErrors(user: UserTexts, customFields: ProfileField[], answers: Answers, canEdit: boolean): Errors {
  const timeZoneErrors: Errors = user.timezone ? {} : { timezone: t('register_form.field_required') };
  if (!canEdit) return timeZoneErrors;
  return { ...validateCustomFields(customFields, answers), ...timeZoneErrors, ...validateRequiredFields(user) };
}

export const toUserForm = (user: UserTexts, customFields: ProfileField[], answers: Answers): UserForm => ({
  ...Object.fromEntries(
    customFields
      .filter((field) => KNOWN_TYPES.includes(field.type) && !isLeft(field, answers))
      .map((field) => [field.value, getAnswer(field, answers)]),
  ),
  ...user,
});
