/** @jest-environment jsdom */

const refusal = () => Promise.reject(new DOMException('Invalid key', 'InvalidStateError'));

/** Browsers move in their history a moment later. */
const pressBack = (): Promise<void> =>
  new Promise((resolve) => {
    addEventListener('popstate', () => resolve(), { once: true });
    history.back();
  });

afterEach(() => jest.resetModules());

test('each press of Back takes one step, also when the app has just taken some by itself', async () => {
  const { systemHistory } = await import('./index.web');
  let steps = 0;
  const goTo = (count: number) => {
    steps = count;
    systemHistory.follow(steps, takeBack);
  };
  const takeBack = jest.fn(() => goTo(steps - 1));

  goTo(0);
  goTo(1);
  goTo(3);
  goTo(1);
  goTo(2);
  await pressBack();
  expect(steps).toBe(1);
  await pressBack();
  expect(steps).toBe(0);
  expect(takeBack).toHaveBeenCalledTimes(2);
});

test('a reload that takes its time is not called off', async () => {
  jest.useFakeTimers();
  const go = jest.spyOn(history, 'go').mockReturnValue();
  const { systemHistory } = await import('./index.web');
  for (const steps of [0, 1, 0]) systemHistory.follow(steps, () => undefined);
  dispatchEvent(new Event('beforeunload'));
  jest.advanceTimersByTime(5000);
  expect(go).not.toHaveBeenCalled();
});

test('where the browser has forgotten the entry before, the app stays, and its next step can be taken back', async () => {
  jest.useFakeTimers();
  const go = jest.spyOn(history, 'go').mockReturnValue();
  // As after a reload with an open window.
  history.pushState({ step: 1 }, '');
  const navigation = {
    entries: () => [{ key: 'first' }, { key: 'second' }],
    currentEntry: { index: 1 },
    traverseTo: () => ({ committed: refusal(), finished: refusal() }),
  };
  Object.assign(globalThis, { navigation });
  const { systemHistory } = await import('./index.web');

  systemHistory.follow(0, () => undefined);
  await jest.advanceTimersByTimeAsync(3000);
  expect(go).not.toHaveBeenCalled();
  expect(history.state).toEqual({ step: 0 });

  const { length } = history;
  systemHistory.follow(1, () => undefined);
  expect(history.state).toEqual({ step: 1 });
  expect(history).toHaveLength(length + 1);
});

test('the word of an own move that comes during the next one makes no press of Back', async () => {
  jest.useFakeTimers();
  const standAt = (step: number) => history.replaceState({ step }, '');
  const tell = () => dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
  const moves: (() => void)[] = [];
  const navigation = {
    entries: () => [0, 1, 2].map((step) => ({ key: String(step) })),
    get currentEntry() {
      return { index: history.state.step };
    },
    traverseTo: (key: string) => {
      const end = new Promise<void>((resolve) => moves.push(resolve)).then(() => standAt(Number(key)));
      return { committed: end, finished: end };
    },
  };
  const endMove = () => {
    moves.shift()?.();
    return jest.advanceTimersByTimeAsync(0);
  };
  Object.assign(globalThis, { navigation });
  standAt(0);
  const { systemHistory } = await import('./index.web');
  const takeBack = jest.fn();
  for (const steps of [0, 1, 2]) systemHistory.follow(steps, takeBack);

  // The page saves before it goes: so the browser is sent back to it, and away again.
  standAt(1);
  tell();
  await jest.advanceTimersByTimeAsync(500);
  systemHistory.follow(1, takeBack);
  await endMove();
  tell();
  await endMove();
  tell();
  expect(moves).toEqual([]);
  expect(history.state).toEqual({ step: 1 });
  expect(takeBack).toHaveBeenCalledTimes(1);
});

test('in Safari, an entry waits for a touch', async () => {
  jest.spyOn(navigator, 'vendor', 'get').mockReturnValue('Apple Computer, Inc.');
  const userActivation = { isActive: false };
  Object.assign(navigator, { userActivation });
  history.pushState(null, '');
  const { systemHistory } = await import('./index.web');
  for (const steps of [0, 1]) systemHistory.follow(steps, () => undefined);
  expect(history.state).toBeNull();
  userActivation.isActive = true;
  dispatchEvent(new Event('click'));
  expect(history.state).toEqual({ step: 1 });
});
