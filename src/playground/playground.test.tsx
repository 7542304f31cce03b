import { existsSync } from 'node:fs';
import path from 'node:path';
import { act, create, type ReactTestRenderer } from 'react-test-renderer';
import { action, calls } from './actions';
import { choose, knobs, resetKnobs, useKnobs } from './knobs';
import { loadStories, stories, storyGroups } from './loadStories';

/** Drawn after the variant's own function has ended. */
function Inside() {
  const { number, select } = useKnobs();
  const sizes = select('Sizes', { Small: [1, 2], Large: [3, 4] }, [1, 2]);
  return [...sizes, number('Share', 50, { max: 100 })].join(' ');
}

const Variant = () => <Inside />;

test('a component inside a variant has knobs of its own, and follows them', async () => {
  let tree: ReactTestRenderer | undefined;
  await act(async () => {
    tree = create(<Variant />);
  });
  expect(tree?.toJSON()).toBe('1 2 50');
  expect(knobs.get()).toMatchObject([
    { label: 'Sizes', initial: 'Small' },
    { label: 'Share', initial: '50' },
  ]);

  const cases = [
    ['Sizes', 'Large', '3 4 50'],
    ['Share', '250', '3 4 100'],
    ['Share', '', '3 4 50'],
  ] as const;
  for (const [label, choice, drawn] of cases) {
    await act(async () => choose(label, choice));
    expect(tree?.toJSON()).toBe(drawn);
  }
  await act(async () => resetKnobs());
  expect(tree?.toJSON()).toBe('1 2 50');
});

test('actions are logged under their names, the latest first', () => {
  action('clicked')();
  action('closed')();
  expect(calls.get().map(({ name }) => name)).toEqual(['closed', 'clicked']);
});

test('each group has its file', () => {
  loadStories();
  expect(storyGroups).toHaveLength(stories.length);
  expect(stories.filter((file) => !existsSync(path.join(__dirname, `${file}.tsx`)))).toEqual([]);
});
