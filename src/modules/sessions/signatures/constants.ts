import type { FlagName } from '@/modules/flags/types';
import { getOwn } from '@/utils/records';

const PREFIXES = { FETCH_LOADING: 'FETCH_SIGNATURE', SAVE_LOADING: 'SAVE_SIGNATURE' };

type Id = number | string;

/** "FETCH_LOADING" while somebody looks for a sheet to sign, "SAVE_LOADING" while a signature is on its way. */
export function getSignaturesFlagKey(kind: keyof typeof PREFIXES, sessionId: Id): FlagName;
export function getSignaturesFlagKey(kind: string, sessionId: Id): FlagName | undefined;
export function getSignaturesFlagKey(kind: string, sessionId: Id): FlagName | undefined {
  const prefix = getOwn<Record<string, string>, string>(PREFIXES, kind);
  if (prefix) return `${prefix}_${sessionId}_LOADING`;
  console.warn(`Oops, the type ${kind} is not available in method getSignaturesFlagKey`);
  return undefined;
}

/** Whether the sheet that is open could not be saved: the learner may then leave it. */
export const getSignatureErrorFlag = (sessionId: Id): FlagName => `SAVE_SIGNATURE_${sessionId}_ERROR`;
