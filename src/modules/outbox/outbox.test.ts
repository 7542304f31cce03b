import { createAction } from '@reduxjs/toolkit';
import { call, type SagaGenerator } from 'typed-redux-saga';
import { AuthenticatedCallLegacy } from '@/modules/AuthenticatedCallLegacy';
import { clearStore, storeSubdomain, storeTokens } from '@/modules/authentication/actions';
import { tokensSelector } from '@/modules/authentication/selectors/session';
import { Communicate } from '@/modules/Communicate';
import { storeConnectionState } from '@/modules/connection/actions';
import { flagSelector } from '@/modules/flags/selectors';
import {
  goOffline,
  goOnline,
  prepareTestPlatform,
  startTestSession,
  type TestSession,
} from '@/modules/middleware/testSession';
import { until } from '@/modules/middleware/until';
import { online } from '@/modules/offlineQueue/actions';
import { storeProfile } from '@/modules/profile/actions';
import { askBeforeClosing } from '@/platform/closing';
import { runAlone } from '@/platform/locks';
import { storage } from '@/platform/storage';
import { tabs } from '@/platform/tabs';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getPersistor } from '@/store/current';
import { createOutboxWorkflows } from '@/store/testStore';
import { createTimeout } from '@/utils/createTimeout';
import { toFormData } from '@/utils/formData';
import { storeRecord } from './actions';
import { OUTBOX_SAVING_ERROR } from './constants';
import { ownRecordsSelector } from './selectors';
import { deliver, keepWork } from './sharedSagas';
import type { OutboxKind } from './types';

jest.mock('@/platform/closing', () => ({ askBeforeClosing: jest.fn() }));

/** A note on a step, for which the platform has a call. Its name tells what it is. */
interface Note {
  step: number;
  name: string;
}

const toWork = (line: string, step: number, name: string) => ({
  payload: { line, content: { step, name, title: name } },
});
const write = createAction('WRITE', toWork);
const draft = createAction('DRAFT', toWork);

const pathOf = (step: number) => `/stepdatas/addStepData/${step}`;
const settled: [name: string, outcome: string][] = [];

const notes: OutboxKind<ReturnType<typeof write>, Note> = {
  copy: ({ payload }) => call(() => payload),
  *send({ content: { step, name } }) {
    if (name === 'broken') throw new TypeError('our own fault');
    const body = toFormData({ name, value: '' });
    yield* call(AuthenticatedCallLegacy, Communicate.sendWithToken, ['POST', pathOf(step), body]);
  },
  settle: ({ content }, outcome) => call(() => void settled.push([content.name, outcome])),
};

const [CHAIR, DESK, SCREEN] = [1091, 1092, 1093];

const platform = prepareTestPlatform();
let session: TestSession;
const toast = jest.spyOn(ToastsService, 'showError');
const report = jest.spyOn(CrashReportService, 'captureException');

const dispatch = (...actions: Parameters<typeof session.store.dispatch>[0][]) =>
  actions.forEach((action) => void session.store.dispatch(action));
const records = () => ownRecordsSelector(session.store.getState());
const left = () => records().map(({ content }) => (content as Note).name);

/** The names of the notes that have reached the platform's door, in order. */
async function sent(): Promise<string[]> {
  const requests = (await platform.requests()).filter(({ path }) => path.startsWith('/mw/stepdatas/'));
  return requests.map(({ body }) => (body as Note).name);
}

/** Once nothing happens any more, however busy the machine is. */
async function rest(): Promise<void> {
  let former = '';
  for (;;) {
    // What is being sent has the lock.
    await runAlone('outbox', async () => undefined);
    await createTimeout(60);
    const now = JSON.stringify([records(), await sent()]);
    if (now === former && records().every(({ status }) => status !== 'sending')) return;
    former = now;
  }
}

type Fault = Omit<Parameters<typeof platform.addFault>[0], 'method' | 'path'>;

const failAt = (step: number, fault: Fault) =>
  platform.addFault({ method: 'POST', path: `/mw${pathOf(step)}`, ...fault });

beforeEach(async () => {
  for (const name of ['log', 'warn'] as const) jest.spyOn(console, name).mockReturnValue();
  for (const mock of [toast, report]) mock.mockReset();
  settled.length = 0;
  const kinds = {
    [write.type]: notes,
    [draft.type]: { ...notes, join: (_: Note, own: Note) => own, keeps: () => false },
  };
  session = await startTestSession(await createOutboxWorkflows(kinds));
  dispatch(storeProfile({ id: 7 }));
});

test.each<[string, Fault, before: string[], waiting: string[], refused: string[]]>([
  ['has no time', { status: 500 }, ['1', '3'], ['1', '2'], []],
  ['is slower than its gateway', { status: 504, body: '<html>' }, ['1', '3'], ['1', '2'], []],
  ['wants fewer calls', { status: 429 }, ['1', '3'], ['1', '2'], []],
  ['gives no answer', { drop: 'before' }, ['1'], ['1', '2', '3'], []],
  ['is hidden by the page of a hotel', { status: 200, body: '<html>' }, ['1'], ['1', '2', '3'], []],
  ['has only a page there, as under repair', { status: 404, body: '<html>' }, ['1'], ['1', '2', '3'], []],
  ['refuses', { status: 422 }, ['1', '2', '3'], [], ['1']],
  ['names an error', { times: 2, status: 200, body: { error: 'no' } }, ['1', '1', '2', '3'], [], ['1']],
])(
  'when the platform %s, some work goes on, and the rest with the next network',
  async (_, fault, before, waiting, refused) => {
    await failAt(CHAIR, fault);
    dispatch(write('a', CHAIR, '1'), write('a', DESK, '2'), write('b', SCREEN, '3'));
    await rest();
    const told = toast.mock.calls.map(([text]) => text.replace(/: Something went wrong, .*/, ''));
    expect([await sent(), left(), told]).toEqual([before, waiting, refused]);

    dispatch(online());
    await until(() => left().length === 0);
    await rest();
    expect(await sent()).toEqual([...before, ...waiting]);
    expect(settled.sort()).toEqual(
      ['1', '2', '3'].map((name) => [name, refused.includes(name) ? 'refused' : 'accepted']),
    );
  },
);

test('pauses grow, and work that is refused waits as long as older work does', async () => {
  await failAt(CHAIR, { times: 3, status: 503 });
  await failAt(DESK, { times: 3, status: 422 });
  let begin = Date.now();
  dispatch(write('a', CHAIR, '1'), write('b', DESK, '2'));
  for (const pause of [2000, 4000, 8000]) {
    await rest();
    const [first = 0, second] = records().map(({ nextTry }) => nextTry);
    expect(first).toBeGreaterThan(begin + pause * 0.8);
    expect(first).toBeLessThan(Date.now() + pause * 1.2);
    expect(second).toBe(first);
    begin = Date.now();
    dispatch(online());
  }
  await until(() => left().length === 0);
  expect(toast).not.toHaveBeenCalled();
});

test('without a network all work of a kind is written down, whatever it is about', async () => {
  goOffline();
  dispatch(write('a', CHAIR, '1'), write('a', CHAIR, '2'));
  await rest();
  expect(left()).toEqual(['1', '2']);
  goOnline();
  await until(() => left().length === 0);
  expect(await sent()).toEqual(['1', '2']);
});

test('work that was begun lets other work go first: nobody may ever answer it', async () => {
  const content: Note = { step: CHAIR, name: 'begun' };
  const begun = { owner: 'acme/7', type: write.type, line: 'a', status: 'waiting' as const, tries: 9, content };
  await rest();
  dispatch(storeRecord({ ...begun, id: '1', nextTry: Date.now() }), write('b', DESK, 'new'));
  await until(() => left().length === 0);
  expect(await sent()).toEqual(['new', 'begun']);
});

test('work whose sender has died is looked for before it is sent again', async () => {
  const asked: string[] = [];
  notes.hasArrived = function* ({ content: { name } }): SagaGenerator<boolean> {
    asked.push(name);
    return yield* call(() => name === 'arrived');
  };
  const id = await session.run(() => keepWork(write('a', CHAIR, 'seen')));
  await until(() => left().length === 0);
  const former = { owner: 'acme/7', type: write.type, line: 'a', status: 'sending' as const, tries: 1, nextTry: 0 };
  for (const name of ['arrived', 'lost']) {
    const content: Note = { step: CHAIR, name };
    dispatch(storeRecord({ ...former, id: `${id}${name}`, content }), online());
    await until(() => left().length === 0);
  }
  expect([await sent(), new Set(asked)]).toEqual([['seen', 'lost'], new Set(['arrived', 'lost'])]);

  // A slow platform may still be at it.
  const content: Note = { step: CHAIR, name: 'late' };
  const end = Date.now() + 300;
  dispatch(storeRecord({ ...former, id: `${id}late`, content, nextTry: end }), online());
  await until(() => asked.includes('late'));
  expect(Date.now()).toBeGreaterThanOrEqual(end);
  delete notes.hasArrived;
});

test('work waits for the one who has done it, also when the session ends during the call', async () => {
  const tokens = tokensSelector(session.store.getState());
  const signIn = (id: number) => dispatch(storeSubdomain('acme'), storeTokens(tokens), storeProfile({ id }));
  await failAt(CHAIR, { delay: 100, drop: 'before' });
  dispatch(write('a', CHAIR, '1'));
  await until(async () => (await sent()).length === 1);
  dispatch(clearStore());
  signIn(8);
  await rest();
  expect([await sent(), left()]).toEqual([['1'], []]);

  dispatch(clearStore());
  signIn(7);
  await until(async () => (await sent()).length === 2);
});

test('what our own code fails on is reported once and holds up nobody', async () => {
  dispatch(write('a', CHAIR, 'broken'), write('b', DESK, '2'));
  await rest();
  dispatch(online());
  await rest();
  expect([await sent(), left()]).toEqual([['2'], ['broken']]);
  expect(report.mock.calls).toEqual([[new TypeError('our own fault')]]);
});

describe('whoever has to know', () => {
  const keep = async (action: Parameters<typeof keepWork>[0]) => String(await session.run(() => keepWork(action)));
  const ask = (id: string) => session.run(() => deliver(id));

  test('hears how the work has ended, after all that stands before it and without a pause', async () => {
    await failAt(CHAIR, { drop: 'before' });
    const first = await keep(write('a', CHAIR, '1'));
    const second = await keep(write('a', DESK, '2'));
    const other = await keep(write('b', SCREEN, '3'));
    await rest();
    await failAt(DESK, { status: 409 });
    expect(await ask(second)).toBe('refused');
    expect(await sent()).toEqual(['1', '1', '2']);
    // The sender has brought these two to their end before anybody asks.
    await until(() => left().length === 0);
    expect([await ask(first), await ask(other)]).toEqual(['accepted', 'accepted']);
    expect(await sent()).toEqual(['1', '1', '2', '3']);
  });

  test('hears what another tab has sent, and so do the features', async () => {
    const listen = jest.spyOn(tabs, 'listen');
    session = await startTestSession(await createOutboxWorkflows({ [write.type]: notes }));
    dispatch(storeProfile({ id: 7 }), storeConnectionState(false));
    const id = await keep(write('a', CHAIR, '1'));
    await getPersistor()?.flush();

    const tell = (topic: string, content: unknown) =>
      listen.mock.calls.forEach(([heard, listener]) => void (heard === topic && listener(content)));
    tell('outbox/ended', { record: records()[0], outcome: 'accepted' });
    await storage.write({ [`root:outbox/${id}`]: undefined });
    tell('written', 'outbox');
    await until(() => left().length === 0);
    dispatch(storeConnectionState(true), online());
    expect(await ask(id)).toBe('accepted');
    await until(() => settled.length > 0);
    expect([settled, await sent()]).toEqual([[['1', 'accepted']], []]);
    listen.mockRestore();
  });

  test('hears that nobody has answered, and a kind that keeps nothing is gone then', async () => {
    await failAt(CHAIR, { times: 2, drop: 'before' });
    const kept = await keep(write('a', CHAIR, '1'));
    expect(await ask(kept)).toBe('unanswered');
    expect(left()).toEqual(['1']);
    dispatch(online());
    await until(() => left().length === 0);

    await failAt(CHAIR, { drop: 'before' });
    expect(await ask(await keep(draft('a', CHAIR, '2')))).toBe('unanswered');
    expect(left()).toEqual([]);
  });
});

test('a newer draft takes the place of one that was never begun', async () => {
  await failAt(CHAIR, { delay: 100 });
  for (const name of ['1', '2', '3']) {
    dispatch(draft('a', CHAIR, name));
    if (name === '1') await until(async () => (await sent()).length === 1);
  }
  await until(() => left().length === 0);
  expect(await sent()).toEqual(['1', '3']);
});

test('with a full storage work is sent from memory, and the learner hears each time that it begins', async () => {
  const fill = () => jest.spyOn(storage, 'write').mockRejectedValue(new Error('full'));
  const isAtRisk = () => flagSelector(session.store.getState(), OUTBOX_SAVING_ERROR);
  const full = fill();
  await failAt(CHAIR, { status: 500 });
  dispatch(write('a', CHAIR, '1'));
  await rest();
  expect([isAtRisk(), toast.mock.calls]).toEqual([true, [['Writing on storage has been denied.']]]);
  expect(askBeforeClosing).toHaveBeenLastCalledWith(true);

  const countWarnings = async () => {
    await until(() => left().length === 0);
    await rest();
    return toast.mock.calls.length;
  };
  dispatch(online());
  expect(await countWarnings()).toBe(1);
  expect(await sent()).toEqual(['1', '1']);
  expect(isAtRisk()).toBe(false);
  expect(askBeforeClosing).toHaveBeenLastCalledWith(false);

  dispatch(write('a', CHAIR, '2'));
  expect(await countWarnings()).toBe(1);
  full.mockRestore();
  dispatch(write('a', CHAIR, '3'));
  expect(await countWarnings()).toBe(1);
  const fullAgain = fill();
  dispatch(write('a', CHAIR, '4'));
  expect(await countWarnings()).toBe(2);
  fullAgain.mockRestore();
});
