/** @jest-environment jsdom */
import { storeFlag } from '@/modules/flags/actions';
import { storeCustomFields, storeProfile } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { doNothing } from '@/utils/doNothing';
import { TRProfileInformation } from './TRProfileInformation';

test('what is known of the user shows while it is fetched anew', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeProfile({ email: 'lea@post.example' }));
  const badge = { type: 'short_text', label: 'Badge', isRequired: false, options: {}, valueSelected: 'A-1042' };
  store.dispatch(storeCustomFields({ 1: badge }));
  store.dispatch(storeFlag(FLAGS.FETCH_COMPANY_LANGUAGES_LOADING, true));
  const { getByTestId } = await renderInApp(<TRProfileInformation onEdit={doNothing} />, store);
  expect(getByTestId('profile-information').textContent).toMatch(/lea@post\.example.*A-1042/);
});
