import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { t } from '@/i18n/i18n';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { ShareBar } from '../ShareBar/ShareBar';
import { MAX_STARS, useStarSize } from './starSize';

export interface RatingResults {
  average?: number;
  /** How many have answered. */
  nbUsers?: number;
  /** For each number of stars how many have given it. */
  distribution: { key: number; number: number; percent: number }[];
}

interface TRQuestionRatingResultsProps extends RatingResults {
  containerStyle?: StyleProp<ViewStyle>;
}

const { grey } = defaultColors;

export function TRQuestionRatingResults({
  average = 0,
  nbUsers = 0,
  distribution,
  containerStyle,
}: TRQuestionRatingResultsProps) {
  const starSize = useStarSize();
  return (
    <View style={[styles.results, containerStyle]} testID="rating-question-results">
      <View style={styles.summary}>
        <View style={styles.row}>
          <TRStyledText type="bold" color={grey.medium}>
            {average > 0 ? average : '-'}
          </TRStyledText>
          <TRStarRating maxStars={MAX_STARS} starSize={starSize} rating={average} color={grey.medium} />
        </View>
        <View style={styles.row}>
          <TRIcon name="fa-solid fa-user" size={18} color={grey.medium} />
          <TRStyledText type="bold" color={grey.medium}>
            {nbUsers} {t('total')}
          </TRStyledText>
        </View>
      </View>
      <View style={styles.distribution}>
        {distribution.map(({ key, number, percent }) => (
          <View key={key} style={styles.row}>
            <TRStyledText type="bold" color={grey.medium} style={styles.key}>
              {key}
            </TRStyledText>
            <TRStyledText color={grey.medium} style={styles.number}>
              ({number})
            </TRStyledText>
            <View style={styles.bar}>
              <ShareBar percent={percent} />
            </View>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  results: { gap: 2 * Metrics.GRIDx3 },
  summary: { alignItems: 'center', gap: Metrics.GRIDx1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx1 },
  distribution: { gap: Metrics.GRIDx1 / 2 },
  key: { width: 30 },
  // Many thousands need more room.
  number: { minWidth: 40 },
  bar: { flex: 1 },
});
