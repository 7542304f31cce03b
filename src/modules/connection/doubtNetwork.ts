import { isUserAuthenticatedSelector, serverSelector } from '@/modules/authentication/selectors/session';
import { OFFICE_ENVIRONMENTS } from '@/modules/environment/constants';
import { currentEnvSelector } from '@/modules/environment/selectors';
import { errorOf, isInTrouble } from '@/modules/middleware/answers';
import { getState, prepareEnvironment, send, UNCACHED } from '@/modules/middleware/request';
import { isUnanswered } from '@/platform/http';
import { network } from '@/platform/network';
import type { Question } from '@/platform/network/types';
import { createTimeout } from '@/utils/createTimeout';
import { isObject } from '@/utils/records';

/** Milliseconds that the platform may take for what it has to look up, and for the question whether it is there. */
const PATIENCE = 5000;

/** No company has this name. Both server families say so at once, whoever asks. */
const PATH = '/mobiles/getCompanyAuthInfos/-';

async function askPlatform(): Promise<boolean> {
  const target = prepareEnvironment(serverSelector(getState()));
  const response = await send(target, { method: 'GET', path: PATH, headers: UNCACHED, timeout: PATIENCE });
  // Anything but JSON is a page that stands in the platform's place.
  return isInTrouble(response.status) || response.json().then(() => true);
}

const isPlatformThere: Question = () =>
  Promise.race([askPlatform(), createTimeout(PATIENCE)]).then(Boolean, () => false);

/**
 * For whoever has waited for the platform in vain. Nobody doubts without a session: a server family can be down while the
 * other one lets people in. Nor where all depends on the office network, which has a notice of its own.
 */
export function doubtNetwork(): void {
  const state = getState();
  if (!isUserAuthenticatedSelector(state) || OFFICE_ENVIRONMENTS.includes(currentEnvSelector(state).ENV)) return;
  network.doubt(isPlatformThere);
}

/** Whether a call may have failed without the platform. */
function isDoubtful(failure: unknown): boolean {
  if (isUnanswered(failure)) return true;
  if (!isObject(failure) || !('status' in failure)) return false;
  // Whoever refuses without naming an error can be a page in its place.
  return !isInTrouble(Number(failure.status)) && errorOf(failure) === undefined;
}

/**
 * Draws from a call of the signed-in user what it says about the network. Only an answer of the platform is a success. A
 * file on its way up takes its time, and fills the line meanwhile.
 */
export async function followCall<Answer>(call: Promise<Answer>, isUpload: boolean): Promise<Answer> {
  const patience = isUpload ? undefined : setTimeout(doubtNetwork, PATIENCE);
  try {
    const answer = await (isUpload ? network.fillLine(call) : call);
    network.trust();
    return answer;
  } catch (failure) {
    if (isDoubtful(failure)) doubtNetwork();
    throw failure;
  } finally {
    clearTimeout(patience);
  }
}
