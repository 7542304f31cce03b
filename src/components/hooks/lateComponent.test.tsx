/** @jest-environment jsdom */
import { act, render } from '@testing-library/react';
import type { ComponentType } from 'react';
import { type LateComponent, useLateComponent } from './lateComponent';

function Owner({ late }: { late: LateComponent<ComponentType> }) {
  const Late = useLateComponent(late);
  return Late ? <Late /> : 'on its way';
}

test('what nobody can do without is asked for until it is there, and later ones have it at once', async () => {
  jest.useFakeTimers();
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  const load = jest.fn(async (): Promise<ComponentType> => () => 'there');
  load.mockRejectedValueOnce(new Error('offline'));
  const late = { load, pause: 3000 };

  const { container } = render(<Owner late={late} />);
  await act(() => jest.advanceTimersByTimeAsync(2999));
  expect(container.textContent).toBe('on its way');
  expect(warn).toHaveBeenCalledWith(expect.any(String), 'offline');
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(container.textContent).toBe('there');
  expect(render(<Owner late={late} />).container.textContent).toBe('there');
});
