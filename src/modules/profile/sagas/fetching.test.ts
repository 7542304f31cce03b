import { updateTargetActionHistory } from '@/modules/actionHistory/actions';
import { isActionsHistoryCheckViewedGenerator } from '@/modules/actionHistory/selectors';
import { clearStore, storeFrontUrl, storeServer } from '@/modules/authentication/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { prepareTestPlatform, startTestSession, type TestSession } from '@/modules/middleware/testSession';
import { clearNotificationCounter } from '@/modules/notifications/actions';
import { notificationCountSelector, notificationInformationCountSelector } from '@/modules/notifications/selectors';
import { badge } from '@/platform/badge';
import { cacheImage } from '@/platform/pictures';
import { ToastsService } from '@/services/toasts/ToastsService';
import { companySettingsSagas } from '../../settings/sagas';
import { fetchCustomUserInfo, fetchProfile, refreshProfile, storeProfile, updateLastLoginDate } from '../actions';
import { FLAGS } from '../constants';
import {
  numberOfPendingEvaluationsSelector,
  shouldDisplayPathsSelector,
  userDisplayNameSelector,
  userIdSelector,
} from '../selectors';
import * as steps from '../sharedSagas';
import { profileSagas } from '.';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

const PROFILE = { method: 'GET', path: '/mw/mobiles/getUserProfile' };

const platform = prepareTestPlatform();
let session: TestSession;

const { FETCH_PROFILE_LOADING, FETCH_COMPANY_LANGUAGES_LOADING } = FLAGS;
const getState = () => session.store.getState();
const flag = (name: string) => getState().flags[name];

/** The values that a flag takes until its workflow has ended. */
function watchFlag(name: string): Promise<unknown[]> {
  const values = [flag(name)];
  return new Promise((resolve) => {
    const stop = session.store.subscribe(() => {
      if (flag(name) === values.at(-1)) return;
      values.push(flag(name));
      if (flag(name) !== false) return;
      stop();
      resolve(values.slice(1));
    });
  });
}

const asked = async (path: string) => (await platform.requests()).filter((request) => request.path.startsWith(path));

beforeEach(async () => {
  session = await startTestSession([...profileSagas, ...companySettingsSagas]);
});
afterEach(() => jest.restoreAllMocks());

test('a profile brings the counts, the history and what the session does not know of its company', async () => {
  const setCount = jest.spyOn(badge, 'setCount');
  session.store.dispatch(storeFrontUrl('http://stored.example'));
  session.store.dispatch(storeServer(null));
  await session.run(steps.fetchProfile);

  const state = getState();
  expect([userIdSelector(state), userDisplayNameSelector(state), shouldDisplayPathsSelector(state)]).toEqual([
    7,
    'Lea Moreau',
    true,
  ]);
  expect([notificationCountSelector(state), notificationInformationCountSelector(state)]).toEqual([3, 1]);
  expect(setCount).toHaveBeenCalledWith(3);
  expect(isActionsHistoryCheckViewedGenerator('product_tour')(state, 'product_tour_goal_page_viewed')).toBe(false);
  expect(state.authentication).toMatchObject({ subdomain: 'acme', server: 'aws', frontUrl: 'http://stored.example' });
  expect(cacheImage).toHaveBeenCalledWith(expect.stringContaining('/pictures/acme/portrait.png'));
  expect(flag(FETCH_PROFILE_LOADING)).toBe(false);
});

test('what is seen while a profile is on its way stays seen', async () => {
  const isSeen = isActionsHistoryCheckViewedGenerator('product_tour');
  const answer = session.run(steps.loadProfile);
  session.store.dispatch(updateTargetActionHistory('product_tour_goal_page', 'viewed', 'product_tour'));
  session.store.dispatch(clearNotificationCounter());
  await answer;
  expect([notificationCountSelector(getState()), notificationInformationCountSelector(getState())]).toEqual([0, 1]);
  expect(isSeen(getState(), 'product_tour_goal_page_viewed')).toBe(true);
  expect(isSeen(getState(), 'product_tour_community_viewed')).toBe(true);
});

test('a failed fetch goes on to whoever waits, and lowers its flag', async () => {
  await platform.addFault({ ...PROFILE, status: 500 });
  await expect(session.run(steps.fetchProfile)).rejects.toThrow();
  expect(flag(FETCH_PROFILE_LOADING)).toBe(false);
});

test('the profile screen learns of a failure until a fetch succeeds', async () => {
  await platform.addFault({ ...PROFILE, status: 500 });
  const fetch = async () => {
    const values = watchFlag(FETCH_PROFILE_LOADING);
    session.store.dispatch(fetchProfile());
    expect(await values).toEqual([true, false]);
    return flag('PROFILE_ERROR');
  };
  expect(await fetch()).toBe(true);
  expect(await fetch()).toBe(false);
  expect(numberOfPendingEvaluationsSelector(getState())).toBe(2);
});

test.each([
  ['without a stored profile there is none to show', false],
  ['the stored profile will do', true],
])('offline: %s', async (_, isStored) => {
  session.store.dispatch(storeConnectionState(false));
  if (isStored) session.store.dispatch(storeProfile({ id: 7 }));
  const ended = watchFlag(FETCH_PROFILE_LOADING);
  session.store.dispatch(fetchProfile());
  await ended;
  expect(flag('PROFILE_ERROR')).toBe(!isStored);
  expect(await asked(PROFILE.path)).toEqual([]);
});

test('a refresh shows no loader in the place of the profile, also when it fails', async () => {
  const showError = jest.spyOn(ToastsService, 'showError').mockReturnValue();
  const refresh = async () => {
    const ended = watchFlag('PROFILE_REFRESHING');
    session.store.dispatch(refreshProfile());
    await ended;
    expect(flag(FETCH_PROFILE_LOADING)).toBeUndefined();
  };
  await refresh();
  expect(userIdSelector(getState())).toBe(7);
  expect(showError).not.toHaveBeenCalled();

  await platform.addFault({ ...PROFILE, drop: 'before' });
  await refresh();
  expect(userIdSelector(getState())).toBe(7);
  expect(showError).toHaveBeenCalledWith('Something went wrong, please try again later');
  expect(flag('PROFILE_ERROR')).toBe(false);
});

test('whoever signs out while the icon gets its number leaves no profile behind', async () => {
  let show = (_isShown: boolean) => {};
  const isAsked = new Promise<void>((resolve) => {
    jest.spyOn(badge, 'setCount').mockImplementation(() => {
      resolve();
      return new Promise((settle) => {
        show = settle;
      });
    });
  });
  const outcome = session.run(steps.fetchProfile).catch((reason: unknown) => reason);
  await isAsked;
  session.store.dispatch(clearStore());
  show(true);

  expect(await outcome).toBe('cancelled');
  expect(userIdSelector(getState())).toBeNull();
});

test('the custom fields of the account come with their answers, then the languages', async () => {
  session.store.dispatch(storeProfile({ id: 7 }));
  const ended = watchFlag(FETCH_COMPANY_LANGUAGES_LOADING);
  session.store.dispatch(fetchCustomUserInfo());
  await ended;
  await watchFlag('FETCH_LANGUAGES_LOADING');

  const { profile, settings } = getState();
  expect(profile.customfields).toMatchObject({
    1: { type: 'short_text', isRequired: true, valueSelected: 'A-1042' },
    2: { options: { 21: { label: 'Lyon' }, 22: { label: 'Porto' } }, valueSelected: 'Porto' },
    4: { type: 'text_dropdown', valueSelected: undefined },
  });
  expect(settings.languages).toMatchObject({ 1: { value: 'fr-FR' } });
});

test('the last login is reported while there is a connection', async () => {
  const error = jest.spyOn(console, 'error').mockReturnValue();
  const path = '/mw/mobiles/updateLastLoginDate';
  await platform.addFault({ method: 'PUT', path, status: 500 });
  session.store.dispatch(updateLastLoginDate());
  while (error.mock.calls.length === 0) await new Promise((resolve) => setTimeout(resolve, 5));
  expect(await asked(path)).toHaveLength(1);

  session.store.dispatch(storeConnectionState(false));
  session.store.dispatch(updateLastLoginDate());
  expect(await asked(path)).toHaveLength(1);
});
