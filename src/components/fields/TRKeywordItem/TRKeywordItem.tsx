import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText, type TRStyledTextProps } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { add, remove, type SelectionRule } from '@/components/fields/selection/rules';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface TRKeywordItemProps {
  id: number | string;
  name: string;
  isSelected: boolean;
  onValueChange: (rule: SelectionRule<string>) => void;
  /** Called after the cross has handed over its rule. */
  onPressRemove?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textProps?: Partial<TRStyledTextProps>;
}

const { default: accents, foundations, grey } = defaultColors;

/** A name that a press chooses or gives up. While it is chosen, a cross stands beside it. */
export const TRKeywordItem = memo(function TRKeywordItem({
  id,
  name,
  isSelected,
  onValueChange,
  onPressRemove,
  containerStyle,
  textProps,
}: TRKeywordItemProps) {
  const pressCross = () => {
    onValueChange(remove(name));
    onPressRemove?.();
  };
  return (
    <View style={[styles.chip, isSelected && styles.selected, containerStyle]}>
      <TRTouchableOpacity
        aria-checked={isSelected}
        aria-label={name}
        onPress={() => onValueChange(isSelected ? remove(name) : add(name))}
        role="checkbox"
        style={[styles.name, isSelected && styles.besideCross]}
        testID={`keyword_${id}`}
      >
        <TRStyledText type="s" useDefaultLineHeight {...textProps}>
          {name}
        </TRStyledText>
      </TRTouchableOpacity>
      {isSelected && (
        <TRTouchableOpacity
          aria-label={`${t('remove')}: ${name}`}
          onPress={pressCross}
          role="button"
          style={styles.cross}
          testID={`keyword_${id}_remove`}
        >
          <TRIcon name="fa-solid fa-xmark-large" size={8} color={accents.blue.secondary900} />
        </TRTouchableOpacity>
      )}
    </View>
  );
});

const PADDING = Metrics.GRIDx2;

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    maxWidth: '100%',
    borderWidth: 1,
    borderColor: grey.medium,
    borderRadius: Metrics.GRIDx3,
  },
  selected: { backgroundColor: foundations.background },
  name: { flexShrink: 1, justifyContent: 'center', paddingHorizontal: PADDING, paddingVertical: Metrics.GRIDx1 },
  besideCross: { paddingEnd: 0 },
  cross: { justifyContent: 'center', paddingHorizontal: PADDING },
});
