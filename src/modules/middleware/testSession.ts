import type { ForkEffect } from 'redux-saga/effects';
import { call, cancelled } from 'typed-redux-saga';
import { clearStore, storeServer, storeSubdomain, storeTokens } from '@/modules/authentication/actions';
import { Communicate } from '@/modules/Communicate';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { offline, online } from '@/modules/offlineQueue/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { launchRecord } from '@/platform/launch';
import { getStore } from '@/store/current';
import { startEmptyStore } from '@/store/testStore';
import { preparePlatform } from '../../../server/preparePlatform';
import { type RunningPlatform, startPlatform } from '../../../server/startPlatform';
import { steer } from '../../../server/steer';
import { isGrant } from './answers';

interface Run {
  type: 'run';
  step: () => unknown;
  resolve: (result: unknown) => void;
  reject: (error: unknown) => void;
}

function* runStep({ step, resolve, reject }: Run) {
  try {
    resolve(yield* call(step));
  } catch (error) {
    reject(error);
  } finally {
    if (yield* cancelled()) reject('cancelled');
  }
}

const leadAppTo = ({ url }: RunningPlatform) => {
  launchRecord.build = { PLATFORM_URL: url, APP_KEY: 'demo-app-key' };
};

/** For test files: a platform of their own, with fresh data before each test, where the app's next store finds it. */
export function prepareTestPlatform() {
  // The session ends before its platform: the first hook is the first to run.
  afterAll(endTestSession);
  const { platform, control } = preparePlatform();
  beforeAll(() => leadAppTo(platform));
  return Object.assign(platform, control);
}

/** The same for those that start and close it themselves. */
export async function startTestPlatform(): Promise<RunningPlatform & ReturnType<typeof steer>> {
  const platform = await startPlatform();
  leadAppTo(platform);
  const close = () => {
    endTestSession();
    return platform.close();
  };
  return { ...platform, ...steer(platform), close };
}

/** What a former test has left must not be sent any more. */
const endTestSession = () => void getStore()?.dispatch(clearStore());

/** For tests: a new, empty store, and a way to run one step of a workflow in it. */
export async function startTestStore(workflows: ForkEffect[] = []) {
  endTestSession();
  const { store } = await startEmptyStore([watchEvery<Run>('run', runStep), ...workflows]);
  const run = (step: () => unknown) =>
    new Promise<unknown>((resolve, reject) => void store.dispatch({ type: 'run', step, resolve, reject }));
  return { store, run };
}

export type TestSession = Awaited<ReturnType<typeof startTestStore>>;

/** The same with the learner of a company signed in, whose information was fetched just now. */
export async function startTestSession(workflows?: ForkEffect[], company = 'acme', server = 'aws') {
  const session = await startTestStore(workflows);
  const grant = await Communicate.getAuthenticationToken('learner', 'learner-1', company, server);
  if (!isGrant(grant)) throw new Error('The learner could not sign in');
  const { dispatch } = session.store;
  dispatch(storeServer(server));
  dispatch(storeSubdomain(company));
  dispatch(storeTokens({ accessToken: grant.access_token, refreshToken: grant.refresh_token }));
  dispatch(storeCompanyInfos({}, {}, {}, {}, {}, {}));
  return session;
}

const tellNetwork = (isConnected: boolean): void => {
  getStore()?.dispatch(storeConnectionState(isConnected));
  getStore()?.dispatch(isConnected ? online() : offline());
};

/** For tests: the network goes, as the app hears of it. The state of the connection alone tells some workflows nothing. */
export const goOffline = (): void => tellNetwork(false);

/** The network is back, or is there for another try. */
export const goOnline = (): void => tellNetwork(true);
