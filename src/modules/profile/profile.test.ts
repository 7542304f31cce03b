/*
 * Runs the profile's actions, reducer and selectors against a store that is started anew for each
 * test, so no profile carries over from one test to the next. A test dispatches actions and then
 * reads the result through getState, either from the state itself or through a selector. Where
 * toBe compares objects, the selector has to give back the very same one, because a change
 * elsewhere in the profile must not look like a change to what it selects.
 */
import { startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { storeCustomFieldsAuth, storeLanguages } from '@/modules/settings/actions';
import { launchRecord } from '@/platform/launch';
import type { RootState } from '@/store/current';
import {
  storeCustomFields,
  storeProfile,
  storeProfileImage,
  storeUpdatedUser,
  storeUserCookiePreferences,
} from './actions';
import { cookiesListGenerator, getCookieCorrectName, getCookiesListWithCorrectNames } from './cookies';
import { authCustomFieldsSelector, customFieldsGenerator, languagesDropDownGenerator } from './formFields';
import * as selectors from './selectors';
import * as tourSelectors from './tourSelectors';
import type { Profile } from './types';

let store: TestSession['store'];

/**
 * Reads the store variable at the time of the call, because beforeEach puts a new store there.
 */
const getState = () => store.getState();

/**
 * JavaScript walks integer-like keys in ascending order, so 1 (Lyon) comes before 3 (Paris)
 * although it is written last.
 */
const CITY = { type: 'dropdown', label: 'City', options: { 3: { label: 'Paris' }, 1: { label: 'Lyon' } } };
const DAY = { type: 'date', label: 'First day', options: {}, isRequired: false };

beforeAll(() => {
  launchRecord.build.PLATFORM_URL = 'http://localhost:3002';
});
beforeEach(async () => {
  ({ store } = await startTestStore());
});

test('a new profile replaces all of the former one, and nothing else', () => {
  store.dispatch(storeCustomFields({ 12: DAY }));
  store.dispatch(storeProfile({ id: 7, partnerId: 3, img: 'a.png' }));
  const answer = { id: 7, displayName: 'Lea', appType: 'aws' };
  // The reducer only assigns keys, so partnerId and img can go only if the payload carries them as
  // undefined, and customfields survives only if it is not among them.
  store.dispatch(storeProfile(answer));

  const { profile } = getState();
  expect(profile).toMatchObject({ displayName: 'Lea', customfields: { 12: DAY }, lastFetchDate: expect.any(Number) });
  // The check with in shows that appType is not stored at all, not even as undefined.
  expect([profile.partnerId, profile.img, profile.firstname, 'appType' in profile]).toEqual([
    undefined,
    undefined,
    undefined,
    false,
  ]);
});

test('saved answers to custom fields show as they were chosen', () => {
  // Field 13 has the same options as 12 but is no dropdown, so its answer '3' stays '3' while that
  // of 12 becomes 'Paris'. The answer for 99 belongs to no field and must not create one.
  const fields = { 12: { ...CITY, isRequired: true }, 13: { ...CITY, type: 'short_text', isRequired: false }, 14: DAY };
  store.dispatch(storeCustomFields(fields));
  store.dispatch(storeUpdatedUser({ firstname: 'Lea', 12: '3', 13: '3', 99: 'x' }));
  expect(getState().profile).toMatchObject({
    firstname: 'Lea',
    email: undefined,
    customfields: { 12: { valueSelected: 'Paris' }, 13: { valueSelected: '3' }, 14: DAY },
  });
  expect(Object.keys(getState().profile.customfields ?? {})).toEqual(['12', '13', '14']);

  // An empty answer matches no option and is stored as it is, which clears the choice. Field 13 is
  // not in this form and keeps its value.
  store.dispatch(storeUpdatedUser({ 12: '' }));
  expect(getState().profile.customfields).toMatchObject({ 12: { valueSelected: '' }, 13: { valueSelected: '3' } });
});

test('forms offer choices by their ids, and first none', () => {
  const options = [
    { value: '', label: 'City' },
    { value: '1', label: 'Lyon' },
    { value: '3', label: 'Paris' },
  ];
  // A required field shows ' *' after its label, while the empty first option keeps the plain
  // label.
  const city = { value: '12', type: 'dropdown', label: 'City *', isRequired: true, options };
  const fieldsSelector = customFieldsGenerator();
  store.dispatch(storeCustomFields({ 12: { ...CITY, isRequired: true, valueSelected: 'Paris' }, 14: DAY }));
  const fields = fieldsSelector(getState());
  expect(fields).toEqual([{ ...city, valueSelected: 'Paris' }, expect.objectContaining({ valueSelected: '' })]);

  store.dispatch(storeProfileImage('b.png'));
  // A new picture leaves the custom fields alone, so the selector has to return its former array
  // and not an equal copy.
  expect(fieldsSelector(getState())).toBe(fields);
  store.dispatch(storeCustomFields([]));
  expect(fieldsSelector(getState())).toEqual([]);

  store.dispatch(storeCustomFieldsAuth({ 12: { ...CITY, isRequired: true } }));
  expect(authCustomFieldsSelector(getState())).toEqual([city]);
});

test('languages are sorted by the name that is shown', () => {
  store.dispatch(
    storeLanguages({
      1: { label: 'French', value: 'fr-FR', nativeName: 'Français' },
      2: { label: 'German', value: 'de-DE', nativeName: 'Deutsch' },
    }),
  );
  // By native name Deutsch comes before Français, so id 2 precedes id 1; the English names below
  // turn that order round.
  expect(languagesDropDownGenerator(true, true, true)(getState())).toEqual([
    { value: '', label: 'Language' },
    { value: '2', label: 'Deutsch' },
    { value: '1', label: 'Français' },
  ]);
  expect(languagesDropDownGenerator(false, false, false)(getState())).toEqual([
    { value: 'fr-FR', label: 'French' },
    { value: 'de-DE', label: 'German' },
  ]);
});

// A row holds a selector, a profile and the expected value. The first access times stand minutes
// from midnight to pin the limits: 00:05 is late enough for the product tour and 23:55 the evening
// before is not, while the notifications tour wants 23:59 and no longer 00:00. Without a first
// access there is neither tour. A functional cookie counts for the number 1 but not for the text
// '1'.
test.each<[(state: RootState) => unknown, Profile, unknown]>([
  [tourSelectors.userCanViewProductTourSelector, { firstAccess: '2022-11-11 00:05:00' }, true],
  [tourSelectors.userCanViewProductTourSelector, { firstAccess: '2022-11-10 23:55:00' }, false],
  [tourSelectors.userCanViewProductTourSelector, {}, false],
  [tourSelectors.userCanViewProductTourNotificationsSelector, { firstAccess: '2023-04-28 23:59:00' }, true],
  [tourSelectors.userCanViewProductTourNotificationsSelector, { firstAccess: '2023-04-29 00:00:00' }, false],
  [tourSelectors.userCanViewProductTourNotificationsSelector, {}, false],
  [selectors.userFirstnameSelector, { firstname: '', username: 'lea' }, 'lea'],
  [selectors.userDisplayNameSelector, { firstname: 'Lea', lastname: 'Moreau' }, 'Lea Moreau'],
  [selectors.userDisplayNameSelector, { firstname: 'Lea', username: 'lea' }, 'lea'],
  [selectors.partnerIdSelector, { partnerId: 0 }, null],
  [selectors.isLearnerSelector, {}, true],
  [selectors.isLearnerSelector, { roles: { isLearner: 1 } }, false],
  [selectors.isAdminSelector, { roleName: 'admin_company' }, true],
  [selectors.isAdminSelector, { roleName: 'trainer', roles: { isAdmin: 1 } }, true],
  [selectors.isAdminSelector, { roleName: 'admin_group' }, false],
  [selectors.hasObjectivesSelector, { objectives: null }, undefined],
  [selectors.askUserAnalyticsPermissionsSelector, { id: 7 }, true],
  [selectors.askUserAnalyticsPermissionsSelector, {}, false],
  [selectors.shouldUseAnalyticsSelector, {}, true],
  [selectors.shouldUseAnalyticsSelector, { userCookiesPreferences: { session: true } }, false],
  [selectors.userFunctionalCookiesSelector, { userCookiesPreferences: { functional: '1' } }, false],
  [selectors.userFunctionalCookiesSelector, { userCookiesPreferences: { functional: 1 } }, true],
])('%p of the profile %j is %p', (selector, profile, value) => {
  store.dispatch(storeProfile(profile));
  expect(selector(getState())).toBe(value);
});

test('a certificate is known by its number alone', () => {
  store.dispatch(storeProfile({ certificates: [{ id: 12 }] }));
  expect(selectors.certificateSelector(getState(), 12)).toEqual({ id: 12 });
  // The lookup does not convert, so the text '12' finds nothing.
  expect(selectors.certificateSelector(getState(), '12')).toBeNull();
});

test('new choices of cookies are added to the former ones, in either spelling', () => {
  const listSelector = cookiesListGenerator();
  const checked = () => listSelector(getState()).map((category) => [category.checked, category.cookies[0]?.checked]);
  // Before the user has chosen anything, the three categories and the first cookie of each count
  // as checked.
  expect(checked()).toEqual(Array(3).fill([true, true]));

  // A stored false for tarvionSession unticks nothing here, in contrast to pendo further down,
  // which unticks the third category.
  store.dispatch(storeProfile({ id: 7, userCookiesPreferences: { tarvionSession: false, pendo: true } }));
  expect(checked()).toEqual(Array(3).fill([true, true]));
  store.dispatch(storeUserCookiePreferences({ pendo: false }));
  // toEqual shows that nothing but the date was added: tarvionSession stays from the former choice
  // and pendo is overwritten.
  expect(getState().profile.userCookiesPreferences).toEqual({
    tarvionSession: false,
    pendo: false,
    createddate: expect.any(String),
  });
  expect(checked()).toEqual([
    [true, true],
    [true, true],
    [false, false],
  ]);
  // Names translate in both directions, with true as second argument for the way back, and an
  // unknown name gives undefined.
  expect([getCookieCorrectName('datadog'), getCookieCorrectName('cnil', true), getCookieCorrectName('x')]).toEqual([
    'performance',
    'tarvionCookiePolicy',
    undefined,
  ]);
  expect(getCookiesListWithCorrectNames({ performance: false, cnil: true }, true)).toEqual({
    datadog: false,
    tarvionCookiePolicy: true,
  });
  // JSON.parse returns any, which lets an empty array past the type check; it counts as no list,
  // like null.
  expect([getCookiesListWithCorrectNames(null), getCookiesListWithCorrectNames(JSON.parse('[]'))]).toEqual([
    null,
    null,
  ]);
});

test('analytics are told of the user once, until something in it changes', () => {
  store.dispatch(storeProfile({ id: 7, username: 'lea', roleNewName: 'learner' }));
  const context = selectors.userInfoForAnalyticsSettingsSelector(getState());
  expect(context).toMatchObject({
    userId: 7,
    username: 'lea',
    role: 'learner',
    analyticsData: { account: { id: 'NO_ACCOUNT' }, visitor: { id: 'NOT_LOGGED_IN' } },
    environment: 'production',
    catalogActivated: false,
  });
  // The picture is not part of the context, so a change to it must not make a new one.
  store.dispatch(storeProfileImage('b.png'));
  expect(selectors.userInfoForAnalyticsSettingsSelector(getState())).toBe(context);
});
