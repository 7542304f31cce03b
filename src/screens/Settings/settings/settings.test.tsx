/** @jest-environment jsdom */
import { act, fireEvent, waitFor } from '@testing-library/react';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { logOut } from '@/modules/authentication/actions';
import { sendPushToken } from '@/modules/push/actions';
import { storeLanguages } from '@/modules/settings/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { AnalyticsService } from '@/services/AnalyticsService';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { LanguageRow } from './LanguageRow';
import { LogOutButton } from './LogOutButton';
import { NotificationsRow } from './NotificationsRow';

const FRENCH = { label: 'French', value: 'fr-FR', nativeName: 'Français' };
const GERMAN = { label: 'German', value: 'de-DE', nativeName: 'Deutsch' };

test('languages that come late fill an empty list, and leave one that is there as it is', async () => {
  const { store, getAllByRole } = await renderInApp(<LanguageRow />);
  const getNames = () => getAllByRole('option').map(({ textContent }) => textContent);
  await act(async () => void store.dispatch(storeLanguages({ 1: FRENCH })));
  expect(getNames()).toContain('Français');
  await act(async () => void store.dispatch(storeLanguages({ 1: FRENCH, 2: GERMAN })));
  expect(getNames()).not.toContain('Deutsch');
});

test('the switch of the notifications follows the system alone', async () => {
  const system = { permission: 'default', requestPermission: async () => system.permission };
  Object.assign(globalThis, { Notification: system });
  const logEvent = jest.spyOn(AnalyticsService, 'logEvent').mockReturnValue();
  const onToken = jest.fn();
  const { store } = await startEmptyStore([watchEvery(sendPushToken, onToken)]);
  const { getByRole, getByText, queryByRole, queryByText } = await renderInApp(
    <LayersHost>
      <NotificationsRow />
    </LayersHost>,
    store,
  );
  const isOn = () => getByRole('switch').getAttribute('aria-checked') === 'true';
  const comeBack = () => act(async () => void document.dispatchEvent(new Event('visibilitychange')));

  fireEvent.click(getByRole('switch'));
  expect(isOn()).toBe(false);
  system.permission = 'granted';
  await act(async () => void fireEvent.click(getByRole('button', { name: 'Activate push notifications' })));
  expect(isOn()).toBe(true);
  // From now on messages can come.
  expect(onToken).toHaveBeenCalledTimes(1);

  await comeBack();
  system.permission = 'denied';
  await comeBack();
  expect(isOn()).toBe(false);
  expect(logEvent.mock.calls).toEqual([
    ['PushNotificationRefuseClicked', { status: 'not_succeeded' }],
    ['PushNotificationRefuseClicked', { status: 'succeeded' }],
  ]);

  fireEvent.click(getByRole('switch'));
  expect(getByText('Turn on “Allow notifications”')).toBeTruthy();
  expect(queryByText('ACTIVATE PUSH NOTIFICATIONS')).toBeNull();

  // Nothing leads to them where the browser has none.
  Object.assign(globalThis, { Notification: undefined });
  await comeBack();
  expect(queryByRole('switch')).toBeNull();
  expect(queryByText('Turn on “Allow notifications”')).toBeNull();
});

test('the saved login goes before the session ends', async () => {
  const order: string[] = [];
  const note = (name: string) => async () => void order.push(name);
  jest.spyOn(KeychainHelper, 'deleteCurrentCompanyCredentials').mockImplementation(note('login'));
  jest.spyOn(AppStorage, 'removeItem').mockImplementation((key) => note(key)());
  const { store } = await startEmptyStore([watchEvery(logOut, ({ payload }) => void order.push(payload.reason))]);
  const { getByRole } = await renderInApp(<LogOutButton />, store);
  fireEvent.click(getByRole('button'));
  await waitFor(() => expect(order).toEqual(['login', 'last_typed_subdomain', 'user logout']));
});
