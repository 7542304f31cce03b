import { clearStore, storeSubdomain } from '@/modules/authentication/actions';
import { User } from '@/modules/authentication/User';
import { fetchCompanyInfoSettings } from '@/modules/companyinfos/actions';
import { companyIdSelector } from '@/modules/companyinfos/selectors';
import { prepareTestPlatform, startTestStore, type TestSession } from '@/modules/middleware/testSession';
import { until, untilQuiet } from '@/modules/middleware/until';
import { createTimeout } from '@/utils/createTimeout';
import { fetchLanguages } from './actions';
import { companySettingsSagas } from './sagas';
import { customFieldsSelector, languagesSelector } from './selectors';

const COMPANY = '/companies/getCompanyInfos';

const platform = prepareTestPlatform();
let store: TestSession['store'];

beforeEach(async () => {
  ({ store } = await startTestStore(companySettingsSagas));
  Object.assign(User, { subdomain: 'acme', server: 'aws' });
});
afterEach(() => expect(User.is_company_infos_fetching).toBe(false));

test('a registration knows the company, its fields and the languages, each from the server family of the company', async () => {
  Object.assign(User, { subdomain: 'nordic', server: 'ovh' });
  store.dispatch(fetchCompanyInfoSettings());
  await untilQuiet(store);

  const state = store.getState();
  expect(companyIdSelector(state)).toBe(43);
  expect(languagesSelector(state)).toMatchObject({ 1: { label: 'French', value: 'fr-FR', nativeName: 'Français' } });
  expect(customFieldsSelector(state)).toEqual({
    1: { type: 'short_text', label: 'Employee number', options: {}, isRequired: true },
    2: {
      type: 'dropdown',
      label: 'Site',
      options: { 21: { label: 'Lyon' }, 22: { label: 'Porto' } },
      isRequired: false,
    },
    3: { type: 'date', label: 'First day at work', options: {}, isRequired: false },
  });
  expect(state.flags).toMatchObject({
    FETCH_COMPANY_SETTINGS_ERROR: false,
    FETCH_CUSTOM_FIELDS_ERROR: false,
    FETCH_LANGUAGES_ERROR: false,
  });
  expect((await platform.requests()).every(({ path }) => path.startsWith('/mw-ovh/'))).toBe(true);
});

test('without the company the rest is not asked for', async () => {
  await platform.addFault({ method: 'GET', path: `/mw${COMPANY}`, status: 500 });
  store.dispatch(fetchCompanyInfoSettings());
  await untilQuiet(store);

  expect(store.getState().flags).toEqual({ FETCH_COMPANY_SETTINGS_LOADING: false, FETCH_COMPANY_SETTINGS_ERROR: true });
  expect((await platform.requests()).map(({ path }) => path)).toEqual([`/mw${COMPANY}`]);
});

test('an empty list of languages is an answer, a failure leaves those that are there', async () => {
  await platform.addFault({ method: 'GET', path: '/mw/languages', status: 200, body: [] });
  store.dispatch(fetchLanguages());
  await untilQuiet(store);
  expect(store.getState()).toMatchObject({ settings: { languages: [] }, flags: { FETCH_LANGUAGES_ERROR: false } });

  await platform.addFault({ method: 'GET', path: '/mw/languages', drop: 'before' });
  store.dispatch(fetchLanguages());
  await untilQuiet(store);
  expect(store.getState()).toMatchObject({ settings: { languages: [] }, flags: { FETCH_LANGUAGES_ERROR: true } });
});

test.each([
  ['somebody signs in', () => void store.dispatch(clearStore())],
  ['another company is chosen', () => void store.dispatch(storeSubdomain('nordic'))],
])('a company that arrives after %s is not stored', async (_, happen) => {
  await platform.addFault({ method: 'GET', path: `/mw${COMPANY}`, delay: 100 });
  store.dispatch(fetchCompanyInfoSettings());
  await createTimeout(50);
  happen();
  await until(() => store.getState().flags.FETCH_COMPANY_SETTINGS_LOADING === false);

  expect(store.getState().companyinfos.infos).toBeNull();
});
