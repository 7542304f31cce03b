import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { DateChoice } from '@/components/fields/TRDatePicker/dateChoice';
import { TRDatePicker } from '@/components/fields/TRDatePicker/TRDatePicker';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { type TranslationKey, t } from '@/i18n/i18n';
import { GridMetrics } from '@/theme/GridMetrics';
import { TimeHelper } from '@/utils/TimeHelper';

export interface DateRange {
  from: DateChoice;
  to: DateChoice;
}

/** Applied by the owner to the range that it holds. */
export type DateRangeRule = <Held extends DateRange>(range: Held) => Held;

interface TRDateRangeFilterProps {
  title: string;
  date: DateRange;
  setDate: (rule: DateRangeRule) => void;
  /** The latest day that can be chosen. */
  maximumDate?: Date;
  placeholderKeyFrom?: TranslationKey;
  placeholderKeyTo?: TranslationKey;
  /** Otherwise the first date that is chosen becomes both. */
  allowOneDayRange?: boolean;
  container?: StyleProp<ViewStyle>;
}

const ENDS = [
  { end: 'from', other: 'to' },
  { end: 'to', other: 'from' },
] as const;

const writeDay = (date: DateChoice) => TimeHelper.formatDate(date, t('date_day_format'));

export const TRDateRangeFilter = memo(function TRDateRangeFilter({
  title,
  date,
  setDate,
  maximumDate,
  placeholderKeyFrom = 'start_date',
  placeholderKeyTo = 'end_date',
  allowOneDayRange = false,
  container = styles.block,
}: TRDateRangeFilterProps) {
  const placeholders = { from: t(placeholderKeyFrom), to: t(placeholderKeyTo) };

  const change = (end: keyof DateRange, other: keyof DateRange, value: DateChoice) => {
    const setsBoth = value !== '' && date[other] === '' && !allowOneDayRange;
    setDate((range) => ({ ...range, [end]: value, ...(setsBoth && { [other]: value }) }));
  };
  return (
    <View style={container}>
      <FilterTitle text={title} />
      <View style={styles.fields}>
        {ENDS.map(({ end, other }) => (
          <TRDatePicker
            key={end}
            containerStyle={styles.field}
            maximumDate={maximumDate}
            onValueChange={(value) => change(end, other, value)}
            placeholder={placeholders[end]}
            renderLabelValue={writeDay}
            selectedValue={date[end]}
            testID={`date_range_filter_${end}_date_picker`}
          />
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  block: { marginBottom: GridMetrics.GRIDx4 },
  fields: { flexDirection: 'row', gap: GridMetrics.GRIDx2 },
  field: { flex: 1 },
});
