/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { PagerHold } from '@/components/hooks/useHeldPager';
import { renderInApp } from '@/store/renderInApp';
import { TRSlider } from './TRSlider';

test('the pager around it stands still while a finger holds the thumb', async () => {
  const hold = jest.fn();
  const { getByTestId } = await renderInApp(
    <PagerHold value={hold}>
      <TRSlider value={5} max={10} step={1} describe={String} label="Film" testID="film" />
    </PagerHold>,
  );
  fireEvent.mouseDown(getByTestId('film_track'), { buttons: 1 });
  expect(hold.mock.calls).toEqual([[true]]);
  fireEvent.mouseUp(getByTestId('film_track'));
  expect(hold.mock.calls).toEqual([[true], [false]]);
});
