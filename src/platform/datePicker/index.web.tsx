import type { CSSProperties } from 'react';
import { isRTLLocale } from '@/i18n/locales';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { moveToDay, toDay } from './days';
import type { DateEntry as Contract } from './types';

/** While a year is being typed, the field takes its first digits for a date: 2 for the year 2. */
const FIRST_DAY = '1000-01-01';
/** Keeps the field from asking for six digits. */
const LAST_DAY = '9999-12-31';

export const DateEntry: Contract = ({ value, maximumDate, onChange, label, testID }) => (
  <input
    aria-label={label}
    data-testid={testID}
    // Given back, a half-typed date would be cleared.
    defaultValue={toDay(value)}
    max={maximumDate ? toDay(maximumDate) : LAST_DAY}
    min={FIRST_DAY}
    onChange={({ target }) => onChange(target.validity.valid ? moveToDay(value, target.value) : undefined)}
    required
    style={FIELD}
    type="date"
  />
);

const { foundations, grey, labelsAndText } = defaultColors;

const FIELD: CSSProperties = {
  boxSizing: 'border-box',
  width: '100%',
  height: Metrics.INPUT_HEIGHT,
  padding: `0 ${Metrics.GRIDx3}px`,
  border: `1px solid ${grey.light}`,
  borderRadius: Metrics.INPUT_HEIGHT / 2,
  backgroundColor: foundations.white,
  color: labelsAndText.default,
  // A date stands as the device writes it. Safari would turn it with the page, and mix up its parts.
  direction: isRTLLocale(navigator.language) ? 'rtl' : 'ltr',
  // Phones zoom into a field whose letters are smaller.
  font: '16px var(--font, sans-serif)',
};
