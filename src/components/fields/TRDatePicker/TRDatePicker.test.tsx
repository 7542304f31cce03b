/** @jest-environment jsdom */
import { act, type ReactElement, type ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TRIOSDatePicker } from '@/components/fields/TRIOSDatePicker/TRIOSDatePicker';
import { TRDateRangeFilter } from '@/components/filters/TRDateRangeFilter/TRDateRangeFilter';
import { DateEntry } from '@/platform/datePicker';
import { startEmptyStore } from '@/store/testStore';
import type { DateChoice } from './dateChoice';
import { TRDatePicker } from './TRDatePicker';

jest.mock('@/components/overlays/Layers/Layer', () => ({ Layer: ({ children }: { children: ReactNode }) => children }));

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

const MARCH_5 = new Date(2024, 2, 5, 14, 30);
const MARCH_6 = new Date(2024, 2, 6, 14, 30);

async function draw(element: ReactElement) {
  const { store } = await startEmptyStore();
  const inApp = (content: ReactElement) => (
    <SafeAreaInsetsContext value={NO_INSETS}>
      <Provider store={store}>{content}</Provider>
    </SafeAreaInsetsContext>
  );
  const tree = await act(async () => create(inApp(element)));
  const { root } = tree;
  return {
    root,
    update: (changed: ReactElement) => act(async () => tree.update(inApp(changed))),
    press: (testID: string) =>
      act(async () => root.findAll(({ props }) => props.testID === testID && props.onPress)[0]?.props.onPress()),
    getEntry: () => root.findByType(DateEntry).props,
    isOpen: () => root.findAllByType(DateEntry).length > 0,
  };
}

test.each<[string, DateChoice, Date, Date | undefined]>([
  ['another day', MARCH_5, MARCH_6, MARCH_6],
  ['the same day', MARCH_5, new Date(MARCH_5), undefined],
  ['the same day as stored', '2024-03-05 14:30:00', MARCH_5, undefined],
  ['a day in place of a text that is none', 'soon', MARCH_5, MARCH_5],
])('choosing %s', async (_, selectedValue, chosen, expected) => {
  const onValueChange = jest.fn();
  const { press, getEntry, isOpen } = await draw(
    <TRDatePicker selectedValue={selectedValue} onValueChange={onValueChange} testID="date" />,
  );
  await press('date');
  expect(getEntry().value.getTime()).not.toBeNaN();
  await act(async () => getEntry().onChange(chosen));
  await press('date_dialog_ok');
  expect(isOpen()).toBe(false);
  expect(onValueChange.mock.calls).toEqual(expected ? [[expected]] : []);
});

test('a cancelled dialog reports nothing, and a late start is brought back to the last day', async () => {
  const onValueChange = jest.fn();
  const { press, getEntry, isOpen } = await draw(
    <TRDatePicker selectedValue={MARCH_6} maximumDate={MARCH_5} onValueChange={onValueChange} testID="date" />,
  );
  await press('date');
  expect(getEntry().value).toEqual(MARCH_5);
  await press('date_dialog_cancel');
  expect(isOpen()).toBe(false);
  expect(onValueChange).not.toHaveBeenCalled();
});

test.each([
  ['from', { from: '', to: '' }, false, { from: MARCH_5, to: MARCH_5 }],
  ['to', { from: '', to: '' }, false, { from: MARCH_5, to: MARCH_5 }],
  ['from', { from: '', to: '' }, true, { from: MARCH_5, to: '' }],
  ['to', { from: MARCH_6, to: MARCH_6 }, false, { from: MARCH_6, to: MARCH_5 }],
])('a date for "%s" in %j, one end alone: %s', async (end, date, allowOneDayRange, expected) => {
  const setDate = jest.fn();
  const { root } = await draw(
    <TRDateRangeFilter title="Date" date={date} setDate={setDate} allowOneDayRange={allowOneDayRange} />,
  );
  const [field] = root.findAllByProps({ testID: `date_range_filter_${end}_date_picker` });
  await act(async () => field?.props.onValueChange(MARCH_5));
  expect(setDate.mock.lastCall[0]({ ...date, id: 7 })).toEqual({ ...expected, id: 7 });
});

test('wheels choose only by their button, and start anew each time', async () => {
  // The browser's animations have no driver of their own, and say so.
  jest.spyOn(console, 'warn').mockReturnValue();
  const calls: unknown[] = [];
  const wheels = (visible: boolean, initialValue = MARCH_5) => (
    <TRIOSDatePicker
      initialValue={initialValue}
      onDismiss={() => calls.push('dismissed')}
      onValueChange={(date) => calls.push(date)}
      visible={visible}
    />
  );
  const { update, press, getEntry } = await draw(wheels(true));
  await act(async () => getEntry().onChange(MARCH_6));
  expect(getEntry().value).toBe(MARCH_6);
  await press('general_picker_dismiss');
  await update(wheels(false));
  await update(wheels(true));
  expect(getEntry().value).toBe(MARCH_5);

  await act(async () => getEntry().onChange(MARCH_6));
  await press('general_picker_choose_text');
  expect(calls).toEqual(['dismissed', MARCH_6, 'dismissed']);
  await update(wheels(false, MARCH_6));
  await update(wheels(true, MARCH_6));
  expect(getEntry().value).toBe(MARCH_6);
});
