import { act, type ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { create, type ReactTestRenderer } from 'react-test-renderer';
import { TRTouchableWithoutFeedback } from '@/components/basics/TRTouchableWithoutFeedback/TRTouchableWithoutFeedback';
import { TRIconInput } from '@/components/fields/TRIconInput/TRIconInput';
import { logInByForm } from '@/modules/authentication/actions';
import { activateDeveloperMode } from '@/modules/environment/actions';
import { launchRecord } from '@/platform/launch';
import { AppStorage } from '@/services/AppStorage';
import { KeychainHelper } from '@/services/KeychainHelper';
import { startStore } from '@/store/testStore';
import { TRLoginHeader } from './page/TRLoginHeader';
import { TRLoginClassicAuth } from './TRLoginClassicAuth';
import { TRLoginCompanyInput } from './TRLoginCompanyInput';

// Text fields and keyboards need a page.
jest.mock('@/platform/textFields', () => ({ TextEntry: () => null, KeepsFocus: () => null, LeftToRight: () => null }));
jest.mock('@/platform/keyboard/system', () => ({ keyboard: { watch: () => () => undefined, close: () => undefined } }));

const EDGES = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };

launchRecord.build = { PLATFORM_URL: 'http://localhost' };

let store: Awaited<ReturnType<typeof startStore>>['store'];
let tree: ReactTestRenderer;

async function open(content: ReactElement) {
  ({ store } = await startStore([]));
  jest.spyOn(store, 'dispatch');
  tree = await act(async () =>
    create(
      <SafeAreaProvider initialMetrics={EDGES}>
        <Provider store={store}>{content}</Provider>
      </SafeAreaProvider>,
    ),
  );
}

const findFields = () => tree.root.findAllByType(TRIconInput);
const type = (text: string) => act(async () => findFields()[0]?.props.onChangeText?.(text));

afterEach(async () => {
  await act(async () => tree.unmount());
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  ['are sent by themselves', '', [logInByForm('lea', 'secret')]],
  ['leave alone who has begun to type', 'l', []],
])('saved credentials %s', async (_, typed, sent) => {
  let give = (_credentials: { username: string; password: string }) => {};
  await AppStorage.storeItem('last_typed_subdomain', 'acme');
  jest.spyOn(KeychainHelper, 'hasCredentials').mockImplementation(async (company) => company === 'acme');
  jest.spyOn(KeychainHelper, 'getCredentials').mockReturnValue(new Promise((resolve) => (give = resolve)));
  await open(<TRLoginClassicAuth displayHelpPopup={jest.fn()} />);
  if (typed) await type(typed);
  await act(async () => give({ username: 'lea', password: 'secret' }));

  const actions = jest.mocked(store.dispatch).mock.calls.map(([action]) => action);
  expect(actions.filter(logInByForm.match)).toEqual(sent);
  expect(findFields()[0]?.props.value).toBe(typed || 'lea');
});

test('the company of the last time comes too late for who has begun to type', async () => {
  let give = (_company: string) => {};
  jest.spyOn(AppStorage, 'getItem').mockReturnValue(new Promise((resolve) => (give = resolve)));
  await open(<TRLoginCompanyInput />);
  await type('nor');
  await act(async () => give('acme'));
  expect(findFields()[0]?.props.value).toBe('nor');
});

test('once developers are known, a long press on the logo is answered after a second', async () => {
  const onLogoLongPress = jest.fn();
  await open(<TRLoginHeader onLogoLongPress={onLogoLongPress} />);
  const getGesture = () => tree.root.findByType(TRTouchableWithoutFeedback).props;
  expect(getGesture().onLongPress).toBeUndefined();

  await act(async () => void store.dispatch(activateDeveloperMode()));
  jest.useFakeTimers();
  getGesture().onLongPress();
  jest.advanceTimersByTime(999);
  expect(onLogoLongPress).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(onLogoLongPress).toHaveBeenCalledTimes(1);
});
