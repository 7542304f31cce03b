import type { ReactElement } from 'react';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { REGULAR, SOLID } from '@/theme/icons/outlines';
import { TRIcon } from './TRIcon';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

function draw(icon: ReactElement): string {
  let tree: ReactTestRenderer | undefined;
  act(() => {
    tree = create(icon);
  });
  return JSON.stringify(tree?.toJSON());
}

test('a name draws a character of the icon font, a solid or a regular outline', () => {
  expect(draw(<TRIcon name="calendar" />)).toContain('\ue973');

  const cases = [
    ['up-right-from-square', SOLID['up-right-from-square']],
    ['fas fa-outlet', SOLID.outlet],
    ['fa-solid fa-heart', SOLID.heart],
    ['fa-regular fa-heart', REGULAR.heart],
  ] as const;
  for (const [name, { path }] of cases) expect(draw(<TRIcon name={name} />)).toContain(path);
});

test('an unknown name draws nothing', () => {
  // @ts-expect-error The collection's own calendar is not registered.
  expect(draw(<TRIcon name="fa-solid fa-calendar" />)).toBe('null');
  // @ts-expect-error What every object inherits is no icon.
  expect(draw(<TRIcon name="constructor" />)).toBe('null');
});
