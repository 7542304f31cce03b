/** @jest-environment jsdom */
import { fireEvent } from '@testing-library/react';
import { useState } from 'react';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { renderInApp } from '@/store/renderInApp';
import type { RangeValue } from './range';
import { TRSliderRangeFilter } from './TRSliderRangeFilter';

test.each<[string, RangeValue, min: number, field: string, text: string, RangeValue]>([
  ['a lower bound', { from: '', to: '' }, 0, 'from', '120', { from: 120, to: '' }],
  ['one above the upper bound', { from: '', to: 300 }, 0, 'from', '450', { from: 300, to: 300 }],
  ['no lower bound', { from: 40, to: '' }, 0, 'from', '', { from: 0, to: '' }],
  ['no lower bound where 0 is none', { from: 40, to: '' }, 5, 'from', '', { from: 5, to: '' }],
  ['no upper bound', { from: 50, to: 200 }, 0, 'to', '', { from: 50, to: 500 }],
  ['an upper bound that is too low', { from: 120, to: '' }, 0, 'to', '40', { from: 120, to: 120 }],
  ['one that is too high', { from: '', to: 300 }, 0, 'to', '900', { from: '', to: 500 }],
  ['Arabic digits', { from: '', to: '' }, 0, 'to', '٢٥٠', { from: '', to: 250 }],
  ['into a range without bounds', {}, 0, 'from', '7', { from: 7 }],
])('typing %s', async (_, range, min, field, text, expected) => {
  const setRange = jest.fn();
  const { getByTestId } = await renderInApp(
    <TRSliderRangeFilter
      title="XP"
      range={range}
      setRange={setRange}
      min={min}
      max={500}
      displayRangeInputs
      testID="xp"
    />,
  );
  fireEvent.change(getByTestId(`xp_${field}`), { target: { value: text } });
  expect(setRange.mock.calls).toEqual([[{ ...expected, metadata: { min, max: 500 } }]]);
});

function RangeInDialog() {
  const [range, setRange] = useState<RangeValue>({ from: 50, to: '' });
  return (
    <LayersHost>
      <Dialog show>
        <TRSliderRangeFilter title="XP" range={range} setRange={setRange} min={5} max={500} displayRangeInputs />
      </Dialog>
    </LayersHost>
  );
}

test('first digits that are out of bounds stay while somebody types, and nothing else is ever written', async () => {
  const write = jest.spyOn(HTMLInputElement.prototype, 'value', 'set');
  const { getByTestId } = await renderInApp(<RangeInDialog />);
  const field = getByTestId('_to') as HTMLInputElement;
  write.mockClear();
  const typed = ['2', '20', '200', '2'];
  for (const text of typed) fireEvent.change(field, { target: { value: text } });
  // Another text would move the caret, and end a conversion.
  expect(write.mock.calls.flat()).toEqual(typed);
  fireEvent.blur(field);
  expect(field.value).toBe('50');
});
