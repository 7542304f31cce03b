import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { t } from '@/i18n/i18n';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Spacing } from '@/theme/Spacing';

interface TRBoostResultsCardInfoProps {
  /** In percent, as all of them. */
  currentScore: number;
  /** What has changed since the try before. */
  lastTryScore: number;
  highestRecord: number;
  showSinceLastTry: boolean;
}

const { white } = defaultColors.foundations;

function findArrow(change: number): IconName {
  if (change === 0) return 'fa-solid fa-minus';
  return change > 0 ? 'fa-solid fa-up' : 'fa-solid fa-down';
}

const Line = ({ label, icon, value }: { label: string; icon: IconName; value: string }) => (
  <View style={styles.line}>
    <TRStyledText type="semiBold" color={white} style={styles.label}>
      {label}
    </TRStyledText>
    <TRIcon name={icon} size={14} color={white} />
    <TRStyledText type="mSemiBold" color={white}>
      {value}
    </TRStyledText>
  </View>
);

/** Compares the run with those before. */
export const TRBoostResultsCardInfo = ({
  currentScore,
  lastTryScore,
  highestRecord,
  showSinceLastTry,
}: TRBoostResultsCardInfoProps) => (
  <View style={styles.card}>
    {showSinceLastTry && (
      <Line
        label={t('since_last_try')}
        icon={findArrow(lastTryScore)}
        value={lastTryScore === 0 ? `${t('same')} (${currentScore}%)` : `${lastTryScore}%`}
      />
    )}
    <Line label={t('best_score_simple')} icon="fa-solid fa-crown" value={`${highestRecord}%`} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    gap: device.isTablet() ? 16 : 8,
    padding: Spacing.NORMAL_PADDING,
    borderWidth: 1,
    borderColor: defaultColors.boost.transparentWhite,
    borderRadius: Spacing.BORDER_RADIUS,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.VERTICAL_PADDING },
  label: { flex: 1 },
});
