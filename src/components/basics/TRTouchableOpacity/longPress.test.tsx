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

beforeEach(() => void jest.clearAllMocks());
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

const hold = async (element: HTMLElement) => {
  fireEvent.mouseDown(element);
  await act(async () => void jest.advanceTimersByTime(600));
  fireEvent.mouseUp(element);
  fireEvent.click(element);
};

test('what can only be held opens by Enter, too, and by whatever lies inside, which keeps its own press', async () => {
  const onLongPress = jest.fn();
  const { getByTestId, getByText } = await renderInApp(
    <TRTouchableOpacity onLongPress={onLongPress} testID="area">
      <TRStyledText selectable>Hello</TRStyledText>
      <TRTouchableOpacity onPress={onPress} testID="picture" />
    </TRTouchableOpacity>,
  );
  fireEvent.keyDown(getByTestId('picture'), { key: 'Enter' });
  fireEvent.keyUp(getByTestId('picture'), { key: 'Enter' });
  expect(onLongPress).not.toHaveBeenCalled();
  expect(onPress).toHaveBeenCalledTimes(1);
  fireEvent.keyDown(getByTestId('area'), { key: 'Enter' });
  expect(onLongPress).toHaveBeenCalledTimes(1);

  jest.useFakeTimers();
  await hold(getByTestId('picture'));
  expect(onLongPress).toHaveBeenCalledTimes(2);
  expect(onPress).toHaveBeenCalledTimes(1);

  const selection = () => new Event('selectstart', { bubbles: true, cancelable: true });
  fireEvent(getByText('Hello'), Object.assign(new Event('pointerdown', { bubbles: true }), { pointerType: 'mouse' }));
  expect(fireEvent(getByText('Hello'), selection())).toBe(true);
  fireEvent(getByText('Hello'), Object.assign(new Event('pointerdown', { bubbles: true }), { pointerType: 'touch' }));
  expect(fireEvent(getByText('Hello'), selection())).toBe(false);
});
