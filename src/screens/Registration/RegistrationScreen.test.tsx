/** @jest-environment jsdom */
import { storeFlag } from '@/modules/flags/actions';
import { storeLanguages } from '@/modules/settings/actions';
import { FLAGS } from '@/modules/settings/constants';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { RegistrationScreen } from './RegistrationScreen';

const { FETCH_CUSTOM_FIELDS_ERROR, FETCH_LANGUAGES_ERROR } = FLAGS;

test.each([
  ['whose questions are missing', FETCH_CUSTOM_FIELDS_ERROR, true, false],
  ['without a language to choose', FETCH_LANGUAGES_ERROR, false, false],
  ['with the languages of an earlier visit', FETCH_LANGUAGES_ERROR, true, true],
])('a form %s is shown only where it can be filled in', async (_, flag, hasLanguages, isShown) => {
  const { store } = await startEmptyStore();
  if (hasLanguages) store.dispatch(storeLanguages({ 2: { label: 'English', value: 'en-GB', nativeName: 'English' } }));
  store.dispatch(storeFlag(flag, true));
  const { queryByRole } = await renderInApp(<RegistrationScreen />, store);
  expect(queryByRole('button', { name: 'Sign up' }) !== null).toBe(isShown);
  expect(queryByRole('button', { name: 'Retry' }) === null).toBe(isShown);
});
