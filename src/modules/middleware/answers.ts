import { noteUnanswered } from '@/platform/http';
import { isObject } from '@/utils/records';
import type { Grant, GrantAnswer, LegacyHttpError } from './types';

/** What an answer names as its error, if anything. */
export const errorOf = (answer: unknown): unknown => (isObject(answer) && 'error' in answer ? answer.error : undefined);

/** Whether a call has failed for this reason. After a renewal of the tokens it lies in the failure's cause. */
export const hasReason = (failure: unknown, reason: string): boolean =>
  failure === reason ||
  (isObject(failure) &&
    (hasReason(errorOf(failure), reason) || ('cause' in failure && hasReason(failure.cause, reason))));

export const isGrant = (answer: GrantAnswer): answer is Grant =>
  isObject(answer) && 'access_token' in answer && Boolean(answer.access_token && answer.refresh_token);

/** A page in the place of an answer comes from a gateway that has given up: the platform may have done the work. */
export const noteGivenUp = <Failure>(failure: Failure, status: number, isJson: boolean): Failure =>
  status >= 500 && !isJson ? noteUnanswered(failure) : failure;

function toHttpError(operation: string, response: Response, address = response.url): LegacyHttpError {
  const reason = response.headers.get('Reason');
  const errorMessage = `(${operation}) ${address}${reason ? ` | ${reason}` : ''}`;
  const { status, statusText, headers, url, type } = response;
  return Object.assign(new Error(errorMessage), { errorMessage, status, statusText, headers, url, type });
}

/** The same with what the body tells. */
export async function readHttpError(operation: string, response: Response, address?: string): Promise<LegacyHttpError> {
  const body = await response.json().then(
    (answer) => ({ isJson: true, error: errorOf(answer) }),
    () => ({ isJson: false }),
  );
  const failure = Object.assign(toHttpError(operation, response, address), body);
  return noteGivenUp(failure, response.status, body.isJson);
}

/** Portals of trains and hotels ask so for a sign-in to their network. No server of the platform does. */
const SIGN_IN_TO_NETWORK = 511;

/** Whether it was the platform that could not answer. */
export const isInTrouble = (status: number): boolean => status >= 500 && status !== SIGN_IN_TO_NETWORK;

/** A server in trouble refuses nobody: what it answers says nothing about the user. */
export function failOnTrouble(operation: string, response: Response): void {
  if (response.status >= 500) throw toHttpError(operation, response);
}

/**
 * Whether the platform itself has said no to the call, and its reason. Trouble on the way or in a server is no refusal, nor
 * is a page in the platform's place, as hotels and servers under repair have one.
 */
export function findRefusal(failure: unknown): { reason?: string } | undefined {
  // Some refusals come as a success that names an error.
  if (typeof failure === 'string') return { reason: failure };
  if (!isObject(failure)) return undefined;
  if (!('status' in failure)) return 'cause' in failure ? findRefusal(failure.cause) : undefined;
  const status = Number(failure.status);
  const isAnswer = 'isJson' in failure && failure.isJson === true;
  if (!isAnswer || status < 400 || status >= 500) return undefined;
  const reason = errorOf(failure);
  return { reason: typeof reason === 'string' ? reason : undefined };
}
