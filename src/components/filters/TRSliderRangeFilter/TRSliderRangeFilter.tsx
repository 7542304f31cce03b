import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { RangeSlider } from '@/components/fields/RangeSlider/RangeSlider';
import { TRFormInput } from '@/components/fields/TRFormInput/TRFormInput';
import { FilterTitle } from '@/components/filters/FilterTitle/FilterTitle';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { type RangeValue, readNumber, toShown } from './range';

interface TRSliderRangeFilterProps {
  title: string;
  range: RangeValue;
  setRange: (range: RangeValue) => void;
  min: number;
  max: number;
  /** Writes the range under the slider. */
  displayRange?: boolean;
  /** Shows two fields in which the bounds can be typed. */
  displayRangeInputs?: boolean;
  testID?: string;
}

export const TRSliderRangeFilter = memo(function TRSliderRangeFilter({
  title,
  range,
  setRange,
  min,
  max,
  displayRange = true,
  displayRangeInputs = false,
  testID = '',
}: TRSliderRangeFilterProps) {
  const shown = toShown(range, min, max);
  const metadata = { min, max };

  const typeFrom = (text: string) =>
    setRange({ ...range, from: Math.max(Math.min(readNumber(text), shown.to), min), metadata });
  const typeTo = (text: string) =>
    setRange({ ...range, to: Math.min(Math.max(readNumber(text), shown.from), max), metadata });

  return (
    <View testID={testID}>
      <FilterTitle text={title} />
      <RangeSlider
        label={title}
        max={max}
        min={min}
        onChange={({ from, to }) => setRange({ from: from === min ? '' : from, to: to === max ? '' : to, metadata })}
        range={shown}
        testID={`${testID}_slider`}
      />
      {displayRange && (
        // Three texts: in one, the numbers would read from the left in every language.
        <View style={[styles.written, styles.below]}>
          <TRStyledText type="bold" color="primary">
            {shown.from}
          </TRStyledText>
          <TRStyledText color={defaultColors.grey.medium}> - </TRStyledText>
          <TRStyledText type="bold" color="primary">
            {shown.to}
          </TRStyledText>
        </View>
      )}
      {displayRangeInputs && (
        <View style={[styles.fields, styles.below]}>
          <TRFormInput
            aria-label={`${title}, ${t('From')}`}
            keyboardType="number-pad"
            onChangeText={typeFrom}
            style={styles.field}
            testID={`${testID}_from`}
            value={String(shown.from)}
          />
          <TRFormInput
            aria-label={`${title}, ${t('To')}`}
            keyboardType="number-pad"
            onChangeText={typeTo}
            style={styles.field}
            testID={`${testID}_to`}
            value={String(shown.to)}
          />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  below: { marginTop: Metrics.GRIDx3 },
  written: { flexDirection: 'row', justifyContent: 'center' },
  fields: { flexDirection: 'row', justifyContent: 'space-between' },
  field: { width: 2 * Metrics.GRIDx10, textAlign: 'center' },
});
