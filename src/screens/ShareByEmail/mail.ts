import { t } from '@/i18n/i18n';
import type { RecipientAnswer } from '@/modules/catalog/answers';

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

/** Whom a text finds, but for those who are chosen already. Two people can have the same name. */
export function findRecipients(
  users: readonly RecipientAnswer[],
  text: string,
  chosen: readonly RecipientAnswer[],
): RecipientAnswer[] {
  if (text.length < MIN_LENGTH) return [];
  const sought = text.toUpperCase();
  const chosenValues = new Set(chosen.map(({ value }) => value));
  return users.filter(({ value, label }) => label.toUpperCase().includes(sought) && !chosenValues.has(value));
}
