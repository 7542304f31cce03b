import { type Texts, textFields } from './bodies';
import { NEW_TEXTS } from './scenarios/createUser';
import type { CustomField, UserTexts } from './scenarios/types';
import type { Caller } from './sessions';

const NAMES = Object.keys(NEW_TEXTS).filter((name): name is keyof UserTexts => Object.hasOwn(NEW_TEXTS, name));

export type AccountForm = UserTexts & Texts;

export const ACCOUNT_FORM = { ...textFields(...NAMES), additionalProperties: { type: 'string' } };

function pickUser(fields: UserTexts): UserTexts {
  const texts = { ...NEW_TEXTS };
  for (const name of NAMES) texts[name] = fields[name];
  return texts;
}

/** What is sent of a field: of "dropdown" an id, of "text_dropdown" a label. Nothing where the field stays as it is. */
const readSent = (form: Texts, { customfieldId, customfieldType }: CustomField): string | undefined =>
  form[`customfield-${customfieldId}${customfieldType === 'text_dropdown' ? '-text_dropdown' : ''}`];

/** The answer to keep. Nothing for a choice that the field does not have, or not any more. */
function toAnswer({ customfieldType, customfieldchoices }: CustomField, sent: string): string | undefined {
  if (!sent || !customfieldType.endsWith('dropdown')) return sent;
  const isMeant = ({ customfieldchoiceId: id, customfieldchoiceLabel: label }: (typeof customfieldchoices)[number]) =>
    sent === (customfieldType === 'dropdown' ? String(id) : label);
  return customfieldchoices.find((choice) => !choice.customfieldchoiceDisabled && isMeant(choice))
    ?.customfieldchoiceLabel;
}

const readAnswers = ({ company, user }: Caller, form: AccountForm) =>
  company.accountFields.map((field) => {
    const kept = user.profile.fields[field.customfieldId] ?? '';
    const sent = readSent(form, field);
    return { field, kept, answer: sent === undefined ? kept : toAnswer(field, sent) };
  });

type Answers = ReturnType<typeof readAnswers>;

/** The sentence for a form that cannot be saved. */
function findFault({ company, user }: Caller, form: AccountForm, answers: Answers): string | undefined {
  const isLocked = !company.settings.authenticationregistration?.allow_personal_data_editing;
  const hasChanged =
    answers.some(({ kept, answer }) => answer !== kept) ||
    NAMES.some((name) => name !== 'timezone' && form[name] !== user.profile[name]);
  if (isLocked && hasChanged) return 'Only the time zone can be changed here';

  const unknown = answers.find(({ answer }) => answer === undefined);
  if (unknown) return `"${unknown.field.customfieldLabel}" has no such choice`;
  const missing = answers.find(({ field, answer }) => field.customfieldMandatory && !answer);
  return missing && `"${missing.field.customfieldLabel}" is missing`;
}

/** Saves what users have written about themselves, or tells why that cannot be. */
export function saveAccount(caller: Caller, form: AccountForm): UserTexts | { error: string } {
  const answers = readAnswers(caller, form);
  const error = findFault(caller, form, answers);
  if (error) return { error };

  const { profile } = caller.user;
  Object.assign(profile, pickUser(form));
  for (const { field, kept, answer = '' } of answers) {
    if (answer !== kept) profile.fields[field.customfieldId] = answer;
  }
  return pickUser(profile);
}
