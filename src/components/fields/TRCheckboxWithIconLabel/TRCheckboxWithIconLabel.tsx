import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import type { MarkProps } from '@/components/fields/TRCheckbox/useMarkColor';
import { TRCheckboxWithIcon } from '@/components/fields/TRCheckboxWithIcon/TRCheckboxWithIcon';
import { Metrics } from '@/theme/Metrics';
import type { TextStyleName } from '@/theme/textStyles';

interface TRCheckboxWithIconLabelProps extends Partial<MarkProps> {
  /** Without one the row shows its mark alone. */
  label?: string;
  /** Spoken in place of the label. */
  'aria-label'?: string;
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
  'aria-label': spokenLabel = label,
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
  activeOpacity,
  testID,
}: TRCheckboxWithIconLabelProps) {
  return (
    <MarkedRow
      activeOpacity={activeOpacity}
      isSelected={selected}
      label={spokenLabel}
      mark={
        <View style={!disableCheckPadding && styles.lowered}>
          <TRCheckboxWithIcon size={size} selected={selected} color={color} selectedColor={selectedColor} />
        </View>
      }
      onPress={onPress}
      role="checkbox"
      style={[styles.row, containerStyle]}
      testID={testID}
    >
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
    </MarkedRow>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', gap: Metrics.GRIDx2 - 2 },
  lowered: { paddingTop: 8 },
  label: { flexShrink: 1 },
});
