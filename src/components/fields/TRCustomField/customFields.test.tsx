/** @jest-environment jsdom */
import { renderInApp } from '@/store/renderInApp';
import { TRCustomFieldDate } from './TRCustomFieldDate';
import { TRCustomFieldDropdown } from './TRCustomFieldDropdown';
import { TRCustomFieldShortText } from './TRCustomFieldShortText';

const common = { label: 'City', value: '', setValue: () => undefined, selectTextOnFocus: true } as const;
const options = [{ value: '', label: 'City' }];

test.each([{ disabled: true }, { editable: false }])('fields with %j take nothing', async (state) => {
  const { getByTestId, getByRole } = await renderInApp(
    <>
      <TRCustomFieldShortText {...common} {...state} />
      <TRCustomFieldDropdown {...common} {...state} options={options} />
      <TRCustomFieldDate {...common} {...state} />
    </>,
  );
  expect(getByTestId('custom-field-short-text-input')).toHaveProperty('readOnly', true);
  expect(getByRole('combobox')).toHaveProperty('disabled', true);
  expect(getByTestId('custom-field-date').getAttribute('aria-disabled')).toBe('true');
});

test('a list without options is not there', async () => {
  const { queryByText } = await renderInApp(<TRCustomFieldDropdown {...common} />);
  expect(queryByText('City')).toBeNull();
});
