/** @jest-environment jsdom */
import { act } from 'react';
import { Provider } from 'react-redux';
import { create } from 'react-test-renderer';
import { TextEntry } from '@/platform/textFields';
import { startStore } from '@/store/testStore';
import type { RangeValue } from './range';
import { TRSliderRangeFilter } from './TRSliderRangeFilter';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const LOWER = 0;
const UPPER = 1;

test.each<[string, RangeValue, min: number, field: number, text: string, RangeValue]>([
  ['a lower bound', { from: '', to: '' }, 0, LOWER, '120', { from: 120, to: '' }],
  ['one above the upper bound', { from: '', to: 300 }, 0, LOWER, '450', { from: 300, to: 300 }],
  ['no lower bound', { from: 40, to: '' }, 0, LOWER, '', { from: 0, to: '' }],
  ['no lower bound where 0 is none', { from: 40, to: '' }, 5, LOWER, '', { from: 5, to: '' }],
  ['an upper bound that is too low', { from: 120, to: '' }, 0, UPPER, '40', { from: 120, to: 120 }],
  ['one that is too high', { from: '', to: 300 }, 0, UPPER, '900', { from: '', to: 500 }],
  ['Arabic digits', { from: '', to: '' }, 0, UPPER, '٢٥٠', { from: '', to: 250 }],
  ['into a range without bounds', {}, 0, LOWER, '7', { from: 7 }],
])('typing %s', async (_, range, min, field, text, expected) => {
  const { store } = await startStore([]);
  const setRange = jest.fn();
  const tree = await act(async () =>
    create(
      <Provider store={store}>
        <TRSliderRangeFilter title="XP" range={range} setRange={setRange} min={min} max={500} displayRangeInputs />
      </Provider>,
    ),
  );
  await act(async () => tree.root.findAllByType(TextEntry)[field]?.props.onChangeText(text));
  expect(setRange.mock.calls).toEqual([[{ ...expected, metadata: { min, max: 500 } }]]);
});
