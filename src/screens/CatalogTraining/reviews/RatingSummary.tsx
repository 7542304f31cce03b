import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { TRProgressBar } from '@/components/status/TRProgressBar/TRProgressBar';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface RatingSummaryProps {
  /** 0 while nobody has rated the course. */
  average?: number;
  votes?: number;
  /** Shares of the votes, by the number of stars. */
  percentages: Record<string, number>;
}

const { grey, default: shades } = defaultColors;

const STAR_SIZE = 1.2 * Metrics.GRIDx2;

const AverageRating = ({ average, votes }: { average: number; votes: number }) => (
  <View style={styles.average} testID="reviews-average">
    <TRStyledText type="xxl" color={grey.medium}>
      {average || '-'}
    </TRStyledText>
    <TRStarRating rating={average} starSize={STAR_SIZE} color={grey.medium} />
    <View style={styles.row}>
      <TRIcon name="fa-solid fa-user" size={STAR_SIZE} color={grey.medium} />
      <TRStyledText type="s" color={grey.medium}>{`${votes} ${t('total')}`}</TRStyledText>
    </View>
  </View>
);

const DistributionBar = ({ stars, percentage }: { stars: string; percentage: number }) => (
  <View
    accessible
    role="img"
    aria-label={`${t('rating_question_star_label', { rating: stars, max: 5 })}: ${percentage}%`}
    style={styles.row}
    testID={`reviews-bar-${stars}`}
  >
    <TRStyledText type="s" color={grey.medium} style={styles.stars}>
      {stars}
    </TRStyledText>
    <TRIcon name="fa-solid fa-star" size={STAR_SIZE} color={grey.medium} />
    <View style={styles.bar}>
      <TRProgressBar progress={percentage} height={10} rounded backgroundColor={shades.blue.secondary900Transparent} />
    </View>
  </View>
);

/** How a course was rated on the whole. */
export const RatingSummary = ({ average = 0, votes = 0, percentages }: RatingSummaryProps) => (
  <View style={styles.summary}>
    <AverageRating average={average} votes={votes} />
    <View style={styles.bars}>
      {Object.entries(percentages)
        .reverse()
        .map(([stars, percentage]) => (
          <DistributionBar key={stars} stars={stars} percentage={percentage} />
        ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx6 },
  average: { alignItems: 'center', gap: Metrics.GRIDx1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx1 },
  bars: { flex: 1 },
  bar: { flex: 1 },
  // Digits differ in width, and the bars begin below each other.
  stars: { minWidth: Metrics.GRIDx2 },
});
