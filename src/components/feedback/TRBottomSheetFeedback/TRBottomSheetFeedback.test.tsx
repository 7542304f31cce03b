/** @jest-environment jsdom */
import { act, fireEvent, screen } from '@testing-library/react';
import { createRef } from 'react';
import { BackHandler } from 'react-native';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import type { SheetHandle, SheetPanelProps } from '@/components/overlays/TRBottomSheetContainer/types';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { doNothing } from '@/utils/doNothing';
import { TRBottomSheetFeedback } from './TRBottomSheetFeedback';
import type { FeedbackFrameProps } from './types';

// Without its gestures.
jest.mock('@/components/overlays/TRBottomSheetContainer/SheetPanel', () => ({
  // Calls the header and the footer as plain functions and draws them around the content, so their
  // buttons come in the order header, content, footer.
  SheetPanel: ({ renderHandleComponent, renderFooter, children }: SheetPanelProps) => (
    <>
      {renderHandleComponent?.({})}
      {children}
      {renderFooter?.()}
    </>
  ),
}));

/**
 * Shared by the callbacks and the event listener, so one list shows the order among them.
 */
const heard: string[] = [];
/**
 * Writes the name a microtask late. A caller that did not wait for its callback would get its
 * names in the wrong order.
 */
const hear = (name: string) => async () => {
  await Promise.resolve();
  heard.push(name);
};

/**
 * Moves the fake clock on inside `act`, so promises and state changes settle before the next
 * check.
 */
const pass = (milliseconds = 1000) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
const press = async (name: string) => {
  // Takes the last match: after the thanks both the header and the footer have a button called
  // Close, and the footer's is the one pressed.
  fireEvent.click(screen.getAllByRole('button', { name }).at(-1) ?? document.body);
  await pass();
};

/**
 * `frame` is spread last, so a case can replace any default above it. The sheet is opened through
 * its ref, as an owner would do it.
 */
async function show(frame: FeedbackFrameProps) {
  const sheet = createRef<SheetHandle>();
  await renderInApp(
    <LayersHost>
      <TRBottomSheetFeedback
        ref={sheet}
        stepsLength={2}
        onCloseWithoutAnswering={hear('without answering')}
        onDontSubmit={hear("don't submit")}
        onSubmit={hear('submit')}
        onClose={hear('close')}
        {...frame}
      />
    </LayersHost>,
  );
  // Only after the awaited render, which runs on real time, but before `show`, so that the opening
  // runs on the fake clock.
  jest.useFakeTimers();
  act(() => sheet.current?.show());
  await pass();
}

beforeEach(() => {
  // Empties the list in place, since the callbacks hold on to this very array.
  heard.splice(0);
  jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove: doNothing });
});
afterEach(() => jest.useRealTimers());

// Each row has a name, the props, the buttons in the order of the presses, and what must be heard.
// Submit is heard alone, because sending the answers does not close the sheet.
test.each<[string, FeedbackFrameProps, string[], string[]]>([
  ['without an answer', {}, ['Close'], ['without answering', 'close', 'hidden']],
  ['with answers to forget', { canClose: false }, ['Close', "Don't submit"], ["don't submit", 'close', 'hidden']],
  ['with answers to send', { canClose: false }, ['Close', 'Submit'], ['submit']],
  ['after a second thought', { canClose: false }, ['Close', 'Cancel'], []],
  ['after the thanks', { step: 2, isLastStep: true }, ['Close'], ['close', 'hidden']],
])('whoever leaves %s', async (_name, frame, buttons, expected) => {
  const subscription = EventBus.subscribe(EVENTS.ON_HIDE_BOTTOM_SHEET_ACTIONS, () => heard.push('hidden'));
  await show(frame);
  for (const button of buttons) await press(button);
  EventBus.remove(subscription);

  expect(heard).toEqual(expected);
  // The content must be gone exactly in those cases that announced the hiding.
  expect(screen.queryByTestId('bottom_sheet_feedback_container') === null).toBe(expected.includes('hidden'));
});
