import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';

export interface RadioOption<Value> {
  value: Value;
  /** Spoken, with what its colours tell. */
  label: string;
  /** Stands behind the mark. */
  drawing: ReactNode;
  ringColor?: string;
  dotColor?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

interface QuestionRadioGroupProps<Value> {
  options: readonly RadioOption<Value>[];
  /** Only a value of the same kind is one: 81 is not "81". */
  selected: Value | null | undefined;
  onChange: (value: Value) => void;
  disabled?: boolean;
  /** As what an option is spoken. */
  optionRole?: 'radio' | 'checkbox';
  /** Between mark and label. */
  gap: number;
  /** Stands around the options. */
  list?: ComponentType<ViewProps>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const { grey, default: shades } = defaultColors;
const RING_SIZE = 20;
const DOT_SIZE = 14;

/** Choices of which one can be taken. The whole option takes the press. */
export const QuestionRadioGroup = <Value extends number | string>({
  options,
  selected,
  onChange,
  disabled = false,
  optionRole = 'radio',
  gap,
  list: List = View,
  style,
  testID,
}: QuestionRadioGroupProps<Value>) => (
  <List role="radiogroup" style={style} testID={testID}>
    {options.map(({ value, label, drawing, ringColor, dotColor, style: ownStyle, testID: ownTestID }) => {
      const isSelected = value === selected;
      return (
        <TRTouchableOpacity
          key={value}
          role={optionRole}
          aria-checked={isSelected}
          aria-label={label}
          disabled={disabled}
          onPress={() => onChange(value)}
          style={[styles.option, { gap }, ownStyle]}
          testID={ownTestID}
        >
          <View style={[styles.ring, { borderColor: ringColor ?? grey.light }]}>
            {isSelected && (
              <FadeIn duration={150}>
                <View style={[styles.dot, { backgroundColor: dotColor ?? shades.blue.secondary900 }]} />
              </FadeIn>
            )}
          </View>
          {drawing}
        </TRTouchableOpacity>
      );
    })}
  </List>
);

const styles = StyleSheet.create({
  option: { flexDirection: 'row', alignItems: 'center' },
  ring: {
    width: RING_SIZE,
    height: RING_SIZE,
    borderRadius: RING_SIZE / 2,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { ...highContrast.hiddenEdge, width: DOT_SIZE, height: DOT_SIZE, borderRadius: DOT_SIZE / 2 },
});
