import { act } from 'react';
import { create } from 'react-test-renderer';
import { TRTouchableOpacity } from './TRTouchableOpacity';

const mockDraw = jest.fn((_: { testID: string }) => null);
jest.mock('@/platform/touchables', () => ({
  touchables: { gestures: { Opacity: (props: { testID: string }) => mockDraw(props) } },
}));

const ROWS = Array.from({ length: 200 }, (_, index) => `row-${index}`);

test('of a long list only the row that changes is drawn again', async () => {
  const draw = (chosen?: string) => (
    <>
      {ROWS.map((id) => (
        <TRTouchableOpacity key={id} testID={id} aria-checked={id === chosen} useGestureHandler />
      ))}
    </>
  );
  const list = await act(async () => create(draw()));
  mockDraw.mockClear();
  await act(async () => list.update(draw('row-7')));
  expect(mockDraw.mock.calls.map(([{ testID }]) => testID)).toEqual(['row-7']);
});
