import type { ReactElement } from 'react';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { FIRST } from '@/theme/icons/firstOutlines';
import { REGULAR, SOLID } from '@/theme/icons/outlines';
import { TRIcon } from './TRIcon';

let tree: ReactTestRenderer | undefined;

function draw(icon: ReactElement): string {
  act(() => {
    tree = create(icon);
  });
  return read();
}

const read = () => JSON.stringify(tree?.toJSON());

/** Until the other outlines have arrived. */
const wait = () => act(async () => void (await import('@/theme/icons/outlines')));

test('an icon of the first page draws at once, any other in its place as soon as its outline has arrived', async () => {
  expect(draw(<TRIcon name="calendar" />)).toContain('\ue973');
  expect(draw(<TRIcon name="fa-solid fa-user" />)).toContain(FIRST.user.path);

  expect(draw(<TRIcon name="fa-solid fa-heart" size={20} />)).toMatch(/"width":"?20/);
  await wait();
  expect(read()).toContain(SOLID.heart.path);

  const cases = [
    ['up-right-from-square', SOLID['up-right-from-square']],
    ['fas fa-outlet', SOLID.outlet],
    ['fa-regular fa-heart', REGULAR.heart],
  ] as const;
  for (const [name, { path }] of cases) expect(draw(<TRIcon name={name} />)).toContain(path);
});

test('an unknown name draws nothing', async () => {
  // @ts-expect-error The collection's own calendar is not registered.
  draw(<TRIcon name="fa-solid fa-calendar" />);
  await wait();
  expect(read()).toBe('null');
  // @ts-expect-error What every object inherits is no icon.
  draw(<TRIcon name="constructor" />);
  await wait();
  expect(read()).toBe('null');
});
