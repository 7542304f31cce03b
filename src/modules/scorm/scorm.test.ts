import { storeCompanyInfos } from '@/modules/companyinfos/actions';
import { storeProfile } from '@/modules/profile/actions';
import { startEmptyStore } from '@/store/testStore';
import {
  storeArrivedProgress,
  storeOfflineData,
  storeOfflineUI,
  storeScormData,
  storeScormItemQueuedState,
} from './actions';
import { formatSyncRecord, hasSameTime, toSyncForm } from './formatters';
import { scormItemByPropsSelector, scormLaunchDataSelector } from './selectors';
import type { CmiMap } from './types';

const toRecord = (data: CmiMap, offlineData: CmiMap) =>
  formatSyncRecord({ userstepstateId: 5, data, offlineData, offlineUIs: [] });

test.each([
  [{ 'cmi.core.total_time': '0000:10:00.00' }, { 'cmi.core.total_time': '0001:30:00.25' }, 4_800_250, 'millisec'],
  [{ 'cmi.total_time': 'PT30M' }, { 'cmi.total_time': 'PT1H', 'cmi.core.total_time': '9:00:00' }, 180_000, 'centisec'],
  [{ 'cmi.total_time': '' }, { 'cmi.total_time': 'PT1M30.5S' }, 9050, 'centisec'],
  [{ 'cmi.core.total_time': '02:00:00' }, { 'cmi.core.total_time': '01:00:00' }, -3_600_000, 'millisec'],
  [{ 'cmi.core.total_time': '02:00:00' }, {}, 0, ''],
])('from %j to %j', (data, offlineData, duration, unit) => {
  expect(toRecord(data, offlineData)).toMatchObject({ timeSpent: { duration, unit }, offlineData: {} });
});

test('answers are sent apart from the other values, in the order of their numbers', () => {
  const record = toRecord(
    {},
    {
      'cmi.interactions.10.id': 'stop',
      'cmi.interactions.2.id': 'hoist',
      'cmi.core.session_time': '00:01:00',
      'cmi.interactions._count': 11,
      'cmi.interactions.2.objectives.0.id': 'signals',
      'cmi.core.lesson_status': 'passed',
    },
  );
  const form = toSyncForm({ ...record, offlineUIs: [{ state: 'completed', score: null }] });
  expect([...form]).toEqual([
    ['offlineUIs[0][state]', 'completed'],
    ['offlineData[cmi.core.lesson_status]', 'passed'],
    ['timeSpent[duration]', '0'],
    ['timeSpent[unit]', ''],
    ['interactions[0][0][key]', 'id'],
    ['interactions[0][0][val]', 'hoist'],
    ['interactions[0][1][key]', 'objectives.0.id'],
    ['interactions[0][1][val]', 'signals'],
    ['interactions[1][0][key]', 'id'],
    ['interactions[1][0][val]', 'stop'],
  ]);
});

test.each([
  ['00:10:00', '00:12:00', '0000:12:00.00', true],
  ['00:10:00', '00:12:00', '00:10:00', false],
  ['00:10:00', '00:12:00', undefined, false],
  // Whether it has arrived cannot be seen, and to send it again does no harm.
  ['00:10:00', '00:10:00', '00:10:00', false],
])('a record from %s to %s has arrived where the platform has %s: %s', (before, after, now, hasArrived) => {
  const toData = (time?: string) => ({ 'cmi.core.total_time': time });
  expect(hasSameTime(toData(now), { data: toData(before), offlineData: toData(after) })).toBe(hasArrived);
});

test('what a package has recorded since it was sent stays', async () => {
  const { store } = await startEmptyStore();
  const recorded = { 'cmi.location': '2', 'cmi.suspend_data': 'a' };
  store.dispatch(storeScormData(4, 5, {}));
  for (const action of [storeOfflineData(4, recorded), storeOfflineUI(4, 'incomplete')]) store.dispatch(action);
  const sent = { offlineData: recorded, offlineUIs: ['incomplete'] };
  store.dispatch(storeOfflineData(4, { 'cmi.location': '3' }));
  store.dispatch(storeOfflineUI(4, 'completed'));
  store.dispatch(storeArrivedProgress(4, recorded, sent));
  expect(scormItemByPropsSelector(store.getState(), { stepId: 4 })).toEqual({
    userstepstateId: 5,
    data: recorded,
    offlineData: { 'cmi.location': '3' },
    offlineUIs: ['completed'],
  });
});

test('a state counts once as long as no other one follows, and the learner’s names are escaped', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(storeScormData(4, 5, { 'cmi.core.exit': 'suspend' }));
  store.dispatch(storeScormItemQueuedState(4, true));
  for (const state of ['a', 'a', 'b', 'a']) store.dispatch(storeOfflineUI(4, { state, at: { page: 1 } }));
  expect(scormItemByPropsSelector(store.getState(), { stepId: '4' })).toMatchObject({
    offlineUIs: ['a', 'b', 'a'].map((state) => ({ state })),
    isQueued: true,
  });

  store.dispatch(storeProfile({ id: 7, username: 'zoë', firstname: 'Zoë', lastname: "O'Neil & Co" }));
  store.dispatch(storeCompanyInfos({}, { companyId: '12' }, {}, {}, {}, {}));
  expect(scormLaunchDataSelector(store.getState(), { stepId: 4 })).toMatchObject({
    username: 'Zoë O&#39;Neil &amp; Co',
    login: 'zoë',
    userid: 7,
    companyId: 12,
    userstepstateId: 5,
    initialData: { 'cmi.core.exit': 'suspend' },
  });
});
