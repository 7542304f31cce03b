import { t } from '@/i18n/i18n';
import type { RecipientAnswer } from '@/modules/catalog/answers';
import { evenOutTyping } from '@/utils/typedText';

export const getDefaultSubject = (userFullnameOrUsername: string): string =>
  t('share_training_email_default_subject', { userFullnameOrUsername });

export const getDefaultMessage = (name: string, trainingTitleModal = ''): string =>
  [
    t('share_training_email_default_message', { trainingTitleModal, lineBreak: '\n\n' }),
    t('have_a_nice_day'),
    `${name}.`,
  ].join('\n\n');

/** Fewer letters would find half of the company. */
const MIN_LENGTH = 3;

const simplify = (text: string): string => evenOutTyping(text).toUpperCase();

/** Whom a text finds, but for those who are chosen already. Two people can have the same name. */
export function findRecipients(
  users: readonly RecipientAnswer[],
  text: string,
  chosen: readonly RecipientAnswer[],
): RecipientAnswer[] {
  const sought = simplify(text);
  if (!sought) return [];
  // Some names have no more letters than that.
  const isFound = (name: string) =>
    sought.length < MIN_LENGTH ? name.split(' ').includes(sought) : name.includes(sought);
  const chosenValues = new Set(chosen.map(({ value }) => value));
  return users.filter(({ value, label }) => isFound(simplify(label)) && !chosenValues.has(value));
}
