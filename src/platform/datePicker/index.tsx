import DateTimePicker from '@react-native-community/datetimepicker';
import type { DateEntry as Contract } from './types';

export const DateEntry: Contract = ({ value, maximumDate, onChange, label, testID }) => (
  <DateTimePicker
    accessibilityLabel={label}
    display="spinner"
    is24Hour
    maximumDate={maximumDate && toEndOfDay(maximumDate)}
    mode="date"
    onValueChange={(_, date) => onChange(date)}
    testID={testID}
    value={value}
  />
);

/** The wheels compare clock times as well, and would refuse the last day in part. */
function toEndOfDay(date: Date): Date {
  const end = new Date(date);
  end.setHours(23, 59, 59, 999);
  return end;
}
