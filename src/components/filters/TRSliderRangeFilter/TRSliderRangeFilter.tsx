import { memo, useState } from 'react';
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

interface TypedBound {
  name: 'from' | 'to';
  text: string;
  bound: number;
  /** The range has it. */
  isTaken: boolean;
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

  // A number's first digits can lie out of bounds. They stay until somebody leaves the field, or moves the bound elsewhere.
  const [typed, setTyped] = useState<TypedBound>();
  if (typed) {
    const isTaken = shown[typed.name] === typed.bound;
    // A dialog has the new range only a moment later.
    if (isTaken !== typed.isTaken) setTyped(isTaken ? { ...typed, isTaken } : undefined);
  }
  const bind = (name: TypedBound['name'], lowest: number, highest: number) => ({
    keyboardType: 'number-pad' as const,
    onBlur: () => setTyped(undefined),
    onChangeText: (text: string) => {
      // An empty field sets no bound.
      const wanted = text === '' ? { from: min, to: max }[name] : readNumber(text);
      const bound = Math.max(Math.min(wanted, highest), lowest);
      setTyped({ name, text, bound, isTaken: false });
      setRange({ ...range, [name]: bound, metadata });
    },
    style: styles.field,
    testID: `${testID}_${name}`,
    value: typed?.name === name ? typed.text : String(shown[name]),
  });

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
          <TRFormInput {...bind('from', min, shown.to)} aria-label={`${title}, ${t('From')}`} />
          <TRFormInput {...bind('to', shown.from, max)} aria-label={`${title}, ${t('To')}`} />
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
