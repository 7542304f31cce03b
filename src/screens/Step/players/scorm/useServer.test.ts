/** @jest-environment jsdom */
import { renderHook } from '@testing-library/react';
import { useServer } from './useServer';

test('the package on top has the server, until it closes and the one below is served anew', () => {
  const done: string[] = [];
  const open = (name: string) =>
    renderHook(() =>
      useServer(
        () => done.push(name),
        () => done.push('stop'),
      ),
    );
  const [below, above] = [open('below'), open('above')];
  expect([below.result.current, above.result.current]).toEqual([false, true]);
  above.unmount();
  expect(below.result.current).toBe(true);

  const next = open('next');
  below.unmount();
  expect(next.result.current).toBe(true);
  next.unmount();
  expect(done).toEqual(['below', 'above', 'below', 'next', 'stop']);
});
