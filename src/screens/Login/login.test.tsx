/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import type { ReactElement } from 'react';
import { fetchCompanyAuthInfos, logInByForm } from '@/modules/authentication/actions';
import { AuthMethods } from '@/modules/authentication/constants';
import { User } from '@/modules/authentication/User';
import { activateDeveloperMode } from '@/modules/environment/actions';
import { launchRecord } from '@/platform/launch';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { TRLoginHeader } from './page/TRLoginHeader';
import { TRLoginAuthButtons } from './TRLoginAuthButtons';
import { TRLoginClassicAuth } from './TRLoginClassicAuth';
import { TRLoginCompanyInput } from './TRLoginCompanyInput';

// The real one asks for more of the browser than the page of a test has.
jest.mock('@/services/KeychainHelper', () => ({
  KeychainHelper: { hasCredentials: jest.fn(), getCredentials: jest.fn() },
}));

launchRecord.build = { PLATFORM_URL: 'http://localhost' };

async function open(content: ReactElement) {
  const { store } = await startEmptyStore();
  const dispatch = jest.spyOn(store, 'dispatch');
  return { ...(await renderInApp(content, store)), actions: () => dispatch.mock.calls.map(([action]) => action) };
}

const type = (field: HTMLElement, text: string) => fireEvent.change(field, { target: { value: text } });

afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  ['are sent by themselves', '', [logInByForm('lea', 'secret')]],
  ['leave alone who has begun to type', 'l', []],
])('saved credentials %s', async (_, typed, sent) => {
  let give = (_credentials: { username: string; password: string }) => {};
  jest.spyOn(AppStorage, 'getItem').mockResolvedValue('acme');
  jest.spyOn(KeychainHelper, 'hasCredentials').mockImplementation(async (company) => company === 'acme');
  jest.spyOn(KeychainHelper, 'getCredentials').mockReturnValue(new Promise((resolve) => (give = resolve)));
  const { getByPlaceholderText, actions } = await open(<TRLoginClassicAuth displayHelpPopup={jest.fn()} />);
  const login = getByPlaceholderText('Login');
  if (typed) type(login, typed);
  await act(async () => give({ username: 'lea', password: 'secret' }));

  expect(actions().filter(logInByForm.match)).toEqual(sent);
  expect(login).toHaveProperty('value', typed || 'lea');
});

test('the company of the last time comes too late for who has begun to type', async () => {
  let give = (_company: string) => {};
  jest.spyOn(AppStorage, 'getItem').mockReturnValue(new Promise((resolve) => (give = resolve)));
  const { getByPlaceholderText } = await open(<TRLoginCompanyInput />);
  const company = getByPlaceholderText('What is your platform URL?');
  type(company, 'nor');
  await act(async () => give('acme'));
  expect(company).toHaveProperty('value', 'nor');
});

test('the ways in change with the company, and one that is no longer known is looked up again', async () => {
  Object.assign(User, { subdomain: 'acme', allowed_auths: [AuthMethods.CLASSIC_AUTH] });
  const { queryAllByRole, actions } = await open(<TRLoginAuthButtons />);
  const ways = () => ['button', 'link'].flatMap((role) => queryAllByRole(role).map(({ textContent }) => textContent));
  expect(ways()).toEqual(['LOGIN AND PASSWORD', 'SCAN A QR CODE']);

  act(() => void Object.assign(User, { allowed_auths: [AuthMethods.SSO_AUTH, AuthMethods.SIGNUP_ACTIVATED] }));
  expect(ways()).toEqual(['AUTHENTIFICATION GROUPE CORVANE', 'SCAN A QR CODE', 'Sign up']);
  expect(actions()).toEqual([]);

  act(() => void Object.assign(User, { subdomain: null, allowed_auths: [] }));
  expect(actions()).toEqual([fetchCompanyAuthInfos()]);
});

test('once developers are known, a long press on the logo is answered after a second', async () => {
  const onLogoLongPress = jest.fn();
  const { store, getByTestId } = await open(<TRLoginHeader onLogoLongPress={onLogoLongPress} />);
  jest.useFakeTimers();
  const press = (milliseconds: number) => {
    fireEvent.mouseDown(getByTestId('login-page-header-logo'), { button: 0, buttons: 1 });
    act(() => jest.advanceTimersByTime(milliseconds));
  };
  press(5000);
  expect(onLogoLongPress).not.toHaveBeenCalled();
  fireEvent.mouseUp(getByTestId('login-page-header-logo'));

  act(() => void store.dispatch(activateDeveloperMode()));
  press(1499);
  expect(onLogoLongPress).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(100));
  expect(onLogoLongPress).toHaveBeenCalledTimes(1);
});
