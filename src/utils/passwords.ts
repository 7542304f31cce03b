import { t } from '@/i18n/i18n';

/** "simple" asks for nothing, "alphanum" for a letter and a digit, "special" for a special character as well. */
export type PasswordType = 'simple' | 'alphanum' | 'special';

type PasswordFault = 'empty' | 'mismatch' | 'too_short' | 'too_long' | 'no_num' | 'no_letter' | 'no_special';

const LONGEST_PASSWORD = 50;

export const regexContainsDigit = /[0-9]/;
export const regexContainsAlphaNum = /[a-z]/i;
export const regexContainsSpecialChar = /[!@#$%^&*\-_()/[\]+]/;

const CHARACTER_RULES: [PasswordFault, RegExp, PasswordType[]][] = [
  ['no_num', regexContainsDigit, ['alphanum', 'special']],
  ['no_letter', regexContainsAlphaNum, ['alphanum', 'special']],
  ['no_special', regexContainsSpecialChar, ['special']],
];

const findMissingCharacter = (type: PasswordType, password: string): PasswordFault | undefined =>
  CHARACTER_RULES.find(([, characters, types]) => types.includes(type) && !characters.test(password))?.[0];

/** True, or the first rule that is broken. */
export function checkPassword(
  minLength: number,
  type: PasswordType,
  password: string,
  confirmation: string,
): true | PasswordFault {
  if (!password || !confirmation) return 'empty';
  if (password !== confirmation) return 'mismatch';
  if (password.length < minLength) return 'too_short';
  if (password.length > LONGEST_PASSWORD) return 'too_long';
  return findMissingCharacter(type, password) ?? true;
}

/** For whoever has to choose a new password: what does not fit, else the whole policy; empty when all is well. */
export function getPasswordErrorMessage(
  minLength: number,
  type: PasswordType,
  password: string,
  confirmation: string,
): string {
  const outcome = checkPassword(minLength, type, password, confirmation);
  if (outcome === true) return '';
  if (outcome === 'mismatch') return t('password_error_messages.mismatch');
  return `${t('password_error_messages.chars_min', { nb: minLength })} ${t(`password_error_messages.${type}`)}`;
}

/** Whether a character is followed by at least `limit` copies of itself. */
export const checkConsecutiveCharacters = (text: string | null | undefined, limit: number): boolean =>
  Boolean(text) && new RegExp(`(.)\\1{${limit}}`, 's').test(text ?? '');

/** The first requirement that a password alone does not meet. Nothing as long as the policy is unknown. */
export function getPasswordRequirementsMessage(
  password: string,
  type: PasswordType | '' | null | undefined,
  minLength: number,
  repeatedCharLimit = 0,
): string | undefined {
  if (!type) return undefined;
  if (!password.trim()) return t('register_form.field_required');
  if (password.length < minLength) return t('password_error_messages.chars_min', { nb: minLength });
  if (findMissingCharacter(type, password)) return t(`password_error_messages.${type}`);
  if (repeatedCharLimit > 0 && checkConsecutiveCharacters(password, repeatedCharLimit)) {
    return t('password_error_messages.repeated_char', { nb: repeatedCharLimit });
  }
  return '';
}

/** Null when they match; blanks around them do not count. */
export const arePasswordsMatching = (password: string, confirmation: string): string | null =>
  password.trim() === confirmation.trim() ? null : t('password_error_messages.mismatch');

/** While somebody types a new password twice: nothing for a field that has no error, and nothing at all before it begins. */
export function validatePasswords(
  password: string,
  confirmPassword: string,
  type: PasswordType | '' | null | undefined,
  minLength: number,
  repeatedCharLimit = 0,
): { password?: string; confirmPassword?: string } {
  if (!password) return {};
  const weakness = getPasswordRequirementsMessage(password, type, minLength, repeatedCharLimit);
  const mismatch = arePasswordsMatching(password, confirmPassword);
  return { ...(weakness && { password: weakness }), ...(mismatch && { confirmPassword: mismatch }) };
}
