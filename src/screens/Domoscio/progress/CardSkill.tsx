import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { formatAvgProgress, formatFullProgress, formatProgress } from './objectives';

interface CardSkillProps {
  name: string;
  isActive: boolean;
  /** The memory level. */
  progress: number;
}

const { text, surface, borders, status } = defaultColors.domoscio;

/** For how long a skill is remembered. */
export function CardSkill({ name, isActive, progress }: CardSkillProps) {
  const { primary } = useCustomizationColors();
  const percent = formatFullProgress(formatProgress(progress));
  const color = isActive ? primary : text.disabledGrey;
  return (
    <View style={styles.card}>
      <TRStyledText isDomoscio type="sSemiBold" color={isActive ? text.darkBlue : text.disabledGrey}>
        {name}
      </TRStyledText>
      <TRProgressBar
        progress={percent}
        height={6}
        rounded
        displaySeparators
        backgroundColor={borders.subtleGrey}
        customBarColor={color}
      />
      <View style={styles.row}>
        <TRStyledText isDomoscio type="sSemiBold" color={color}>
          {t(formatAvgProgress(progress))}
        </TRStyledText>
        {percent === 100 && (
          <TRIcon
            name="fa-solid fa-circle-check"
            size={14}
            color={isActive ? status.success : text.disabledGrey}
            testID="domoscio-skill-held"
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: Spacing.SMALLER_PADDING,
    padding: Spacing.NORMAL_PADDING,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: surface.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
});
