/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import { fetchCustomUserInfo, storeProfile } from '@/modules/profile/actions';
import { FLAGS } from '@/modules/profile/constants';
import { FLAGS as SETTINGS_FLAGS } from '@/modules/settings/constants';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { UpdateProfileContainer } from './UpdateProfileContainer';

test('changes that the platform has not taken are there again, until the user gives them up', async () => {
  const { store } = await startEmptyStore();
  const rules = { allow_personal_data_editing: 1 };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { authenticationregistration: rules }, {}));
  store.dispatch(storeProfile({ firstname: 'Lea', lastname: 'Moreau', timezone: 'UTC', description: 'Reads.' }));
  const draw = (show: boolean) => (
    <LayersHost>
      <UpdateProfileContainer show={show} onDismiss={() => {}} />
    </LayersHost>
  );
  const { getByTestId, rerender } = await renderInApp(draw(true), store);
  const biography = () => getByTestId('update-profile-description');
  const reopen = () => [false, true].forEach((show) => void rerender(draw(show)));

  fireEvent.change(biography(), { target: { value: 'Writes.' } });
  fireEvent.click(getByTestId('update-profile-apply'));
  await act(async () => void store.dispatch(storeFlag(FLAGS.UPDATE_USER_ERROR, true)));
  reopen();
  expect(biography()).toHaveProperty('value', 'Writes.');

  fireEvent.click(getByTestId('dialog-close-button'));
  reopen();
  expect(biography()).toHaveProperty('value', 'Reads.');
});

test.each([
  ['what the company asks', FLAGS.FETCH_PROFILE_ERROR],
  ['the list of languages', SETTINGS_FLAGS.FETCH_LANGUAGES_ERROR],
])('%s is fetched again behind a tunnel', async (_, flag) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeConnectionState(false));
  await renderInApp(<UpdateProfileContainer show={false} onDismiss={() => {}} />, store);
  await act(async () => void store.dispatch(storeFlag(flag, true)));
  const dispatch = jest.spyOn(store, 'dispatch');
  await act(async () => void store.dispatch(storeConnectionState(true)));
  expect(dispatch).toHaveBeenLastCalledWith(fetchCustomUserInfo());
});
