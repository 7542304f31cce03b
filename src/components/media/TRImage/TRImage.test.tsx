import { act } from 'react';
import { create } from 'react-test-renderer';
import { network } from '@/platform/network';
import type { PictureViewProps } from '@/platform/pictures/types';
import { type BoxProps, takeBox } from './boxStyle';
import { TRImage, type TRImageProps } from './TRImage';

const mockDraw = jest.fn((_: PictureViewProps) => null);
jest.mock('@/platform/pictures/PictureView', () => ({ PictureView: (props: PictureViewProps) => mockDraw(props) }));

const subscribe = jest.spyOn(network, 'subscribe').mockReturnValue(() => undefined);

const lastDrawn = () => mockDraw.mock.lastCall?.[0];

async function show(props: TRImageProps) {
  const tree = await act(async () => create(<TRImage {...props} />));
  return (next: TRImageProps) => act(async () => tree.update(<TRImage {...next} />));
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

test('what failed on the way through a tunnel is loaded again behind it', async () => {
  subscribe.mockClear();
  jest.spyOn(network, 'get').mockReturnValueOnce(false).mockReturnValueOnce(true);
  await show({ source: REMOTE, shouldDisplayPlaceholderOnError: true });
  expect(subscribe).not.toHaveBeenCalled();
  await fail();
  mockDraw.mockClear();

  const tell = () => act(async () => subscribe.mock.lastCall?.[0]());
  await tell();
  expect(mockDraw).not.toHaveBeenCalled();
  await tell();
  expect(lastDrawn()).toMatchObject({ source: REMOTE });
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
