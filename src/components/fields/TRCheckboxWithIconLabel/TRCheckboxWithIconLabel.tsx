import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import type { MarkProps } from '@/components/fields/TRCheckbox/useMarkColor';
import { TRCheckboxWithIcon } from '@/components/fields/TRCheckboxWithIcon/TRCheckboxWithIcon';
import { Metrics } from '@/theme/Metrics';
import type { TextStyleName } from '@/theme/textStyles';

interface TRCheckboxWithIconLabelProps extends Partial<MarkProps> {
  /** Without one the row shows its mark alone. */
  label?: string;
  /** The owner changes `selected`. */
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** By default the mark stands a little lower, level with the label's first line. */
  disableCheckPadding?: boolean;
  textType?: TextStyleName;
  textColor?: string;
  fontFamily?: string;
  numberOfLines?: number;
  textContainerStyle?: StyleProp<TextStyle>;
  activeOpacity?: number;
  testID?: string;
}

export const TRCheckboxWithIconLabel = memo(function TRCheckboxWithIconLabel({
  label,
  onPress,
  size = 20,
  selected = false,
  color,
  selectedColor,
  containerStyle,
  disableCheckPadding = false,
  textType,
  textColor,
  fontFamily,
  numberOfLines,
  textContainerStyle,
  activeOpacity = 1,
  testID,
}: TRCheckboxWithIconLabelProps) {
  return (
    <TRTouchableOpacity
      activeOpacity={activeOpacity}
      aria-checked={selected}
      aria-label={label}
      onPress={() => onPress()}
      role="checkbox"
      style={[styles.row, containerStyle]}
      testID={testID}
    >
      <View aria-hidden style={!disableCheckPadding && styles.lowered}>
        <TRCheckboxWithIcon size={size} selected={selected} color={color} selectedColor={selectedColor} />
      </View>
      {label ? (
        <TRStyledText
          type={textType}
          color={textColor}
          fontFamily={fontFamily}
          numberOfLines={numberOfLines}
          useDefaultLineHeight
          style={[styles.label, textContainerStyle]}
        >
          {label}
        </TRStyledText>
      ) : null}
    </TRTouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  lowered: { paddingTop: 8 },
  label: { flexShrink: 1, marginStart: Metrics.GRIDx2 - 2 },
});
