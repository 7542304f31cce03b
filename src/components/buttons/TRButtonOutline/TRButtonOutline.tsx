import { StyleSheet } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { toCapitals } from '@/i18n/letterCase';
import { useCustomizationColors } from '@/modules/customization/selectors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';

interface TRButtonOutlineProps {
  /** Shown in capitals. */
  title: string;
  /** By default the title. */
  'aria-label'?: string;
  onPress?: () => void;
  /** By default the company's. */
  color?: string;
  iconName?: IconName;
  /** "left" is the side where reading starts. */
  iconPosition?: 'left' | 'right';
  iconSize?: number;
}

/** A button without a box. */
export function TRButtonOutline({
  title,
  'aria-label': spokenName = title,
  onPress,
  color,
  iconName,
  iconPosition = 'left',
  iconSize = 20,
}: TRButtonOutlineProps) {
  const { primary } = useCustomizationColors();
  const shownColor = color || primary;
  return (
    <TRTouchableOpacity
      aria-label={spokenName}
      onPress={onPress}
      role="button"
      style={[styles.row, iconPosition === 'right' && styles.reversed]}
      testID="button-outline"
    >
      {iconName && <TRIcon name={iconName} size={iconSize} color={shownColor} />}
      <TRStyledText type="more" numberOfLines={1} style={[styles.title, { color: shownColor }]}>
        {toCapitals(title)}
      </TRStyledText>
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Metrics.GRIDx2 },
  reversed: { flexDirection: 'row-reverse' },
  title: { flexShrink: 1 },
});
