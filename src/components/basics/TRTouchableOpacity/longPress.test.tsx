/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { useState } from 'react';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { renderInApp } from '@/store/renderInApp';
import { TRTouchableOpacity } from './TRTouchableOpacity';

const onPress = jest.fn();
const onClose = jest.fn();

function Message({ isHeld }: { isHeld: boolean }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <TRTouchableOpacity onPress={onPress} onLongPress={isHeld ? () => setOpen(true) : undefined}>
        <TRStyledText selectable>Hello</TRStyledText>
      </TRTouchableOpacity>
      {isOpen && <TRTouchableOpacity onPress={onClose} testID="menu" />}
    </>
  );
}

afterEach(() => void jest.useRealTimers());

test('a long press is neither a selection nor a tap, not even on what it has opened', async () => {
  const { getByText, getByTestId } = await renderInApp(<Message isHeld />);
  jest.useFakeTimers();
  const text = getByText('Hello');
  expect(fireEvent(text, new Event('selectstart', { bubbles: true, cancelable: true }))).toBe(false);
  expect(fireEvent.contextMenu(text)).toBe(false);

  fireEvent.mouseDown(text);
  await act(async () => void jest.advanceTimersByTime(600));
  const menu = getByTestId('menu');
  fireEvent(menu, new Event('pointerup', { bubbles: true }));
  fireEvent.mouseUp(menu);
  fireEvent.click(menu);
  expect(onClose).not.toHaveBeenCalled();
  expect(onPress).not.toHaveBeenCalled();

  act(() => void jest.advanceTimersByTime(600));
  fireEvent.click(menu);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('what is only tapped leaves the browser its own', async () => {
  const { getByText } = await renderInApp(<Message isHeld={false} />);
  expect(fireEvent(getByText('Hello'), new Event('selectstart', { bubbles: true, cancelable: true }))).toBe(true);
  expect(fireEvent.contextMenu(getByText('Hello'))).toBe(true);
});
