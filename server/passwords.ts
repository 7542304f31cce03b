import type { User } from './scenarios/types';
import type { Caller } from './sessions';

/** What everybody tries first. */
const BANNED = ['password-1', 'passw0rd!', 'qwerty-123', 'azerty-123', 'welcome-1', 'letmein-1'];

const CHARACTERS: Record<string, RegExp[]> = {
  simple: [],
  alphanum: [/\d/, /[a-z]/i],
  special: [/\d/, /[a-z]/i, /[!@#$%^&*\-_()/[\]+]/],
};

const rulesOf = ({ company }: Caller) => company.settings.authenticationregistration ?? {};

/** Blanks around a password do not count: the sign-in leaves them out. */
export function setPassword(user: User, password: string): void {
  user.formerPasswords = [user.password, ...(user.formerPasswords ?? [])];
  user.password = password.trim();
}

export const isBanned = (password: string): boolean => BANNED.includes(password.trim().toLowerCase());

/** Among the last ones, of which the company says how many. */
export const isUsed = (caller: Caller, password: string): boolean =>
  [caller.user.password, ...(caller.user.formerPasswords ?? [])]
    .slice(0, Number(rulesOf(caller).passwordreuselimit) || 0)
    .includes(password.trim());

/** Whether the company's rules allow it. */
export function isAllowed(caller: Caller, password: string): boolean {
  const { passwordminlength, passwordtype, passwordrepeatedcharlimit, passwordbannedlist } = rulesOf(caller);
  const limit = Number(passwordrepeatedcharlimit);
  const isLongEnough = password.trim().length >= (Number(passwordminlength) || 0);
  const hasCharacters = (CHARACTERS[String(passwordtype)] ?? []).every((characters) => characters.test(password));
  const hasRun = limit > 0 && new RegExp(`(.)\\1{${limit}}`).test(password);
  const isOnList = Boolean(passwordbannedlist) && isBanned(password);
  return isLongEnough && hasCharacters && !hasRun && !isOnList && !isUsed(caller, password);
}
