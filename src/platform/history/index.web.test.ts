/** @jest-environment jsdom */

const refusal = () => Promise.reject(new DOMException('Invalid key', 'InvalidStateError'));

test('where the browser has forgotten the entry before, the app stays, and its next step can be taken back', async () => {
  const go = jest.spyOn(history, 'go').mockReturnValue();
  // As after a reload with an open window.
  history.replaceState({ step: 1 }, '');
  const navigation = {
    entries: () => [{ key: 'first' }, { key: 'second' }],
    currentEntry: { index: 1 },
    traverseTo: () => ({ committed: refusal(), finished: refusal() }),
  };
  Object.assign(globalThis, { navigation });
  const { systemHistory } = await import('./index.web');

  systemHistory.follow(0, () => undefined);
  await new Promise((resolve) => setTimeout(resolve));
  expect(go).not.toHaveBeenCalled();
  expect(history.state).toEqual({ step: 0 });

  const { length } = history;
  systemHistory.follow(1, () => undefined);
  expect(history.state).toEqual({ step: 1 });
  expect(history).toHaveLength(length + 1);
});
