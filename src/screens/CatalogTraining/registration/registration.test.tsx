/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { storeTraining } from '@/modules/catalog/actions';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import type { CatalogModuleRecord, CatalogSessionRecord, CatalogTrainingRecord } from '@/modules/catalog/types';
import { registerToTraining, registerToTrainingWithOptions } from '@/modules/catalogTraining/actions';
import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeFlag } from '@/modules/flags/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { RegistrationButton } from './RegistrationButton';
import { RegistrationDialog } from './RegistrationDialog';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const ID = 5;
const OPEN = { canRegister: true, registrationStatus: null, isBlocked: false };
const DONE = { areDone: true, details: [] };

test.each<[string, Partial<CatalogTrainingRecord>, string[], string, boolean]>([
  ['a free course', {}, [], 'Register', true],
  [
    'a price',
    { price: '49.00' },
    ['49.00 EUROS', 'Payment is not yet available on the mobile application'],
    'Register',
    false,
  ],
  [
    'a price, approval awaited',
    { price: '49.00', registration: { ...OPEN, registrationStatus: 'pending' } },
    ['49.00 EUROS'],
    'Pending approval',
    false,
  ],
  [
    'registered by somebody else, without the courses before it',
    { registration: { ...OPEN, registrationStatus: 'validated' }, prerequisites: { areDone: false, details: [] } },
    ['To access this course, you must have completed one or more courses beforehand.'],
    'See course requirements',
    true,
  ],
  [
    'registered and blocked',
    { registration: { canRegister: false, registrationStatus: 'validated', isBlocked: 1 } },
    [],
    'See the course',
    false,
  ],
])('the button for %s', async (_name, fields, notes, label, canPress) => {
  const { store } = await startEmptyStore();
  store.dispatch(storeTraining(ID, { registration: OPEN, prerequisites: DONE, ...fields }));
  const view = await renderInApp(<RegistrationButton trainingId={ID} trainingTitle="Soap" />, store);
  const button = view.getByRole('button', { name: label });
  expect(button.getAttribute('aria-disabled') !== 'true').toBe(canPress);
  expect(view.container.textContent).toBe([...notes, label.toUpperCase()].join(''));
});

const session = (id: number, fields: Partial<CatalogSessionRecord> = {}): CatalogSessionRecord => ({
  id,
  location: `Hall ${id}`,
  room: '',
  startDate: '2026-03-02 09:00:00',
  endDate: '2026-03-02 17:00:00',
  seats: 12,
  nbSessionsubscription: 3,
  language: null,
  isVirtual: false,
  sessionType: 'face-to-face',
  ...fields,
});

const classroom = (id: number): CatalogModuleRecord => ({
  id,
  title: `Module ${id}`,
  description: '',
  type: 'physical',
});

const PERIODS_AND_SESSIONS: Partial<CatalogTrainingRecord> = {
  registration: { ...OPEN, registerType: 'session' },
  hasPhysicalModule: true,
  trainingSessions: [601, 602].map((id) => ({ id, startDate: '2026-03-02', endDate: '2026-03-04' })),
  modules: [classroom(62), classroom(63)],
  upComingSessions: { 62: [session(621), session(622, { nbSessionsubscription: 12 })], 63: [session(631)] },
};

const GROUPS: Partial<CatalogTrainingRecord> = {
  sessionGroups: {
    501: {
      id: 501,
      title: 'Spring',
      seats: 20,
      seatsAvailable: 2,
      sessions: { 71: session(71, { moduleTitle: 'Day' }) },
    },
    502: { id: 502, title: 'Autumn', seats: 12, seatsAvailable: 0, sessions: { 72: session(72) } },
  },
};

async function openDialog(fields: Partial<CatalogTrainingRecord>, isMandatory: boolean) {
  const sent: object[] = [];
  const { store } = await startEmptyStore([
    watchEvery(registerToTrainingWithOptions, ({ payload: { setShowRegistrationDialog, ...choice } }) => {
      sent.push(choice);
    }),
  ]);
  const catalog = { proposesessions: true, proposesessionsmandatory: isMandatory };
  store.dispatch(storeCompanyInfos({}, {}, {}, {}, { catalog, classroomsession: { usegroupedsession: true } }, {}));
  store.dispatch(storeTraining(ID, fields));
  const draw = (show: boolean) => (
    <LayersHost>
      <RegistrationDialog trainingId={ID} show={show} setShow={jest.fn()} />
    </LayersHost>
  );
  const view = await renderInApp(draw(true), store);
  const find = (testID: string) => view.getByTestId(testID);
  return {
    ...view,
    sent,
    setSending: (isSending: boolean) =>
      act(() => void store.dispatch(storeFlag(getTrainingFlagKey('REGISTER_WITH_OPTIONS_LOADING', ID), isSending))),
    press: (...testIDs: string[]) => testIDs.forEach((testID) => void fireEvent.click(find(testID))),
    isChosen: (testID: string) => find(testID).getAttribute('aria-checked') === 'true',
    canGoOn: () => find('action-tool-bar-button').getAttribute('aria-disabled') !== 'true',
    reopen: () => [false, true].forEach((show) => void view.rerender(draw(show))),
  };
}

const [GO_ON, BACK] = ['action-tool-bar-button', 'action-tool-bar-back'];

test('a period comes first, then a free session for each classroom module', async () => {
  const { press, isChosen, canGoOn, reopen, sent } = await openDialog(PERIODS_AND_SESSIONS, true);
  expect(canGoOn()).toBe(false);
  press('period-601', 'period-602', 'period-602', GO_ON);

  press('session-622', 'session-631');
  expect([isChosen('session-622'), isChosen('session-631'), canGoOn()]).toEqual([false, true, false]);
  press('session-621', BACK);
  expect([isChosen('period-601'), isChosen('period-602')]).toEqual([false, true]);
  press(GO_ON, GO_ON);
  expect(sent).toEqual([{ trainingId: ID, trainingSession: 602, physicalSessions: { 62: 621, 63: 631 } }]);

  reopen();
  expect([isChosen('period-602'), canGoOn()]).toEqual([false, false]);
});

test('what is on its way to the platform can no longer be changed', async () => {
  const { press, isChosen, setSending, queryByTestId } = await openDialog(PERIODS_AND_SESSIONS, true);
  press('period-601', GO_ON, 'session-621');
  setSending(true);
  press('session-631', BACK);
  expect([isChosen('session-631'), queryByTestId('period-601')]).toEqual([false, null]);
  setSending(false);
  press('session-631');
  expect(isChosen('session-631')).toBe(true);
});

test('sessions that nobody has to choose may stay open, and those that are missing block', async () => {
  const fields = { ...PERIODS_AND_SESSIONS, registration: OPEN };
  const free = await openDialog(fields, false);
  free.press(GO_ON);
  expect(free.sent).toEqual([{ trainingId: ID, physicalSessions: {} }]);
  free.unmount();

  const blocked = await openDialog({ ...fields, upComingSessions: { 62: [session(621)] } }, true);
  blocked.press('session-621');
  expect([blocked.getByText('No classroom session'), blocked.canGoOn()]).toEqual([expect.anything(), false]);
});

test('session groups take the place of all else: the heading chooses one, what is beside it unfolds', async () => {
  const { press, isChosen, canGoOn, queryByText, sent } = await openDialog(
    { ...PERIODS_AND_SESSIONS, ...GROUPS },
    true,
  );
  press('group-501_sessions_toggle', 'group-502');
  expect([queryByText('Day'), isChosen('group-501'), canGoOn()]).toEqual([expect.anything(), false, false]);
  press('group-501_sessions_toggle', 'group-501');
  expect([queryByText('Day'), queryByText('18 / 20'), isChosen('group-501')]).toEqual([null, expect.anything(), true]);
  press(GO_ON);
  expect(sent).toEqual([{ trainingId: ID, physicalSessions: {}, sessionGroupId: 501 }]);
});

test('a page that was left and opened again gets the dialog that the first one has asked for', async () => {
  const asked: (() => void)[] = [];
  const { store } = await startEmptyStore([
    watchEvery(registerToTraining, ({ payload }) => {
      asked.push(() => payload.setShowRegistrationDialog(true));
    }),
  ]);
  store.dispatch(storeTraining(ID + 1, { ...PERIODS_AND_SESSIONS, prerequisites: DONE }));
  const draw = (key: string) => (
    <LayersHost>
      <RegistrationButton key={key} trainingId={ID + 1} trainingTitle="Soap" />
    </LayersHost>
  );
  const view = await renderInApp(draw('first'), store);
  fireEvent.click(view.getByTestId('registration-button'));
  view.rerender(draw('second'));
  act(() => asked.forEach((answer) => void answer()));
  expect(view.getByTestId('period-601')).toBeTruthy();
});
