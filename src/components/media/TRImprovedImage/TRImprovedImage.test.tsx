import { act, type ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import * as pictures from '@/platform/pictures';
import type { PictureViewProps } from '@/platform/pictures/types';
import { startEmptyStore } from '@/store/testStore';
import { TRImprovedImage } from './TRImprovedImage';

const mockDraw = jest.fn((_: PictureViewProps) => null);
jest.mock('@/platform/pictures/PictureView', () => ({ PictureView: (props: PictureViewProps) => mockDraw(props) }));

const getImageSourceSize = jest.spyOn(pictures, 'getImageSourceSize').mockImplementation();

beforeEach(() => void getImageSourceSize.mockClear());

async function show(props: ComponentProps<typeof TRImprovedImage>) {
  const { store } = await startEmptyStore();
  const draw = (next: typeof props) => (
    <Provider store={store}>
      <TRImprovedImage mediaMaxWidth={300} {...next} />
    </Provider>
  );
  const tree = await act(async () => create(draw(props)));
  return (next: typeof props) => act(async () => tree.update(draw(next)));
}

/** The newest question is the last. */
const answerSize = (question: number, width: number, height: number) =>
  act(async () => getImageSourceSize.mock.calls.at(question)?.[1](width, height));

/** Sizes are kept: each test has pictures of its own. */
const picture = (name: unknown) => ({ uri: `https://acme.example/${JSON.stringify(name)}.png` });

const A = picture('a');
const B = picture('b');

test.each([
  [undefined, 300, 200],
  [{ width: 150 }, 150, 100],
  [[{ width: 150 }, { width: 600 }], 300, 200],
  [{ width: '50%' } as const, 300, 200],
])('with the style %j a picture of 1200 × 800 measures %d × %d', async (style, width, height) => {
  const source = picture([style]);
  await show({ source, style });
  await answerSize(-1, 1200, 800);
  expect(StyleSheet.flatten(mockDraw.mock.lastCall?.[0].style)).toEqual({ width, height });

  // The picture comes back with its room.
  await show({ source, style });
  expect(StyleSheet.flatten(mockDraw.mock.lastCall?.[0].style)).toEqual({ width, height });
  expect(getImageSourceSize).toHaveBeenCalledTimes(1);
});

test('the size of a picture that is no longer asked for changes nothing', async () => {
  const update = await show({ source: A });
  await update({ source: B });
  await answerSize(-1, 300, 60);
  await answerSize(-2, 300, 900);
  expect(StyleSheet.flatten(mockDraw.mock.lastCall?.[0].style)).toMatchObject({ height: 60 });
});
