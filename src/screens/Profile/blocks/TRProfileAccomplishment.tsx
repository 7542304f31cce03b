import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Chevron } from '@/components/basics/Chevron/Chevron';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import type { Accomplishment } from './accomplishments';

interface TRProfileAccomplishmentProps extends Accomplishment {
  /** The row's place in its box. */
  styleBorder?: StyleProp<ViewStyle>;
}

export function TRProfileAccomplishment({
  title,
  icon,
  count,
  levelXp,
  styleBorder,
  onPress,
}: TRProfileAccomplishmentProps) {
  const { primary } = useCustomizationColors();
  const number = count ?? 0;
  return (
    <TRTouchableOpacity
      hasNeighbours
      role="button"
      activeOpacity={0.8}
      onPress={onPress}
      style={[styles.row, styleBorder]}
      testID={`profile-${title}`}
    >
      <TRIcon name={icon} size={18} color={primary} />
      <View style={styles.texts}>
        <TRStyledText numberOfLines={2}>
          <TRStyledText type="bold">{`${number} `}</TRStyledText>
          {t(title, { count: number })}
        </TRStyledText>
        {Boolean(levelXp && levelXp > 0) && (
          <TRStyledText type="sSemiBold" color={defaultColors.grey.medium}>{`+${levelXp} xp`}</TRStyledText>
        )}
      </View>
      <Chevron />
    </TRTouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SPACING_TEXT_ICON, padding: Spacing.NORMAL_PADDING },
  texts: { flex: 1 },
});
