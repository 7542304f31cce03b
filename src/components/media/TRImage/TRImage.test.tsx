import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { storeConnectionState } from '@/modules/connection/actions';
import type { PictureViewProps } from '@/platform/pictures/types';
import { startStore } from '@/store/testStore';
import { type BoxProps, takeBox } from './boxStyle';
import { TRImage, type TRImageProps } from './TRImage';

const mockDraw = jest.fn((_: PictureViewProps) => null);
jest.mock('@/platform/pictures/PictureView', () => ({ PictureView: (props: PictureViewProps) => mockDraw(props) }));

const lastDrawn = () => mockDraw.mock.lastCall?.[0];

let store: Awaited<ReturnType<typeof startStore>>['store'];
beforeAll(async () => {
  ({ store } = await startStore([]));
});

async function show(props: TRImageProps) {
  const draw = (shown: TRImageProps) => (
    <Provider store={store}>
      <TRImage {...shown} />
    </Provider>
  );
  const tree = await act(async () => create(draw(props)));
  return (next: TRImageProps) => act(async () => tree.update(draw(next)));
}

const REMOTE = { uri: 'https://acme.example/a.png' };
const COPY = { uri: 'file:///images/a.png' };
const OTHER_COPY = { uri: 'file:///images/b.png' };
const style = [{ margin: 1 }];

test('the downloaded copy of a picture draws nothing anew, and every other change does', async () => {
  const update = await show({ source: REMOTE, style });
  mockDraw.mockClear();
  await update({ source: { ...REMOTE }, style: [...style] });
  await update({ source: COPY, style });
  expect(mockDraw).not.toHaveBeenCalled();

  await update({ source: OTHER_COPY, style });
  expect(lastDrawn()).toMatchObject({ source: OTHER_COPY });
  await update({ source: REMOTE, style });
  await update({ source: COPY, style, width: 50 });
  expect(lastDrawn()).toMatchObject({ source: COPY, style: [{ width: 50 }, style] });
});

const fail = () => act(async () => lastDrawn()?.onError?.({ error: 'offline' }));

test.each(['after', 'before'])('a copy that comes %s its remote picture failed is shown', async (order) => {
  const update = await show({ source: REMOTE, shouldDisplayPlaceholderOnError: true });
  if (order === 'after') await fail();
  await update({ source: COPY, shouldDisplayPlaceholderOnError: true });
  if (order === 'before') await fail();
  expect(lastDrawn()).toMatchObject({ source: COPY });
});

test('a picture that fails in a tunnel is loaded behind it', async () => {
  await show({ source: REMOTE });
  await fail();
  await act(async () => void store.dispatch(storeConnectionState(false)));
  mockDraw.mockClear();
  await act(async () => void store.dispatch(storeConnectionState(true)));
  expect(mockDraw).toHaveBeenCalled();
});

test.each<[BoxProps, object]>([
  [{ width: 0, height: 0, ratio: 0, borderRadius: 0 }, {}],
  [{ realWidth: 1600, realHeight: 900, ratio: 1 }, { aspectRatio: 16 / 9 }],
  [{ realWidth: 1600, realHeight: 0, ratio: 1 }, { aspectRatio: 1 }],
  [
    { width: 40, height: 40, rounded: true, borderRadius: 3 },
    { width: 40, height: 40, borderRadius: 20 },
  ],
  [
    { width: 40, height: 50, rounded: true, borderRadius: 3 },
    { width: 40, height: 50, borderRadius: 3 },
  ],
  [
    { width: '50%', height: '50%', rounded: true },
    { width: '50%', height: '50%', borderRadius: '50%' },
  ],
])('%j makes the box %j', (props, box) => {
  expect(takeBox(props)).toEqual({ box, others: {} });
});
