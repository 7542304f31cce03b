import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRImage } from '@/components/media/TRImage/TRImage';
import { t } from '@/i18n/i18n';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { shortenTitle } from './shortenTitle';
import { TRAnimatedProgress } from './TRAnimatedProgress';

interface TRBoostCardItemProps {
  title: string;
  onPress: () => void;
  imageUrl?: string | null;
  /** In percent. Without a number the card tells no score. */
  bestScore?: number | null;
  icon?: IconName;
  /** Otherwise a learning path, whose courses are counted. */
  isTraining?: boolean;
  valueToReview?: number;
  /** Neighbours with shorter titles are as high. */
  haveMinHeight?: boolean;
  /** In the row of top courses, which scrolls sideways. */
  topCourses?: boolean;
  cardContainer?: StyleProp<ViewStyle>;
  testID?: string;
}

const isTablet = device.isTablet();
const PICTURE_SIZE = isTablet ? 48 : 40;

const countToReview = (value: number, isTraining: boolean): string =>
  isTraining
    ? t('questions_to_review', { questionsCount: value })
    : t(value === 1 ? 'courses_to_review.one' : 'courses_to_review.other', { coursesReview: value });

function BestScore({ score }: { score: number }) {
  const { primary } = useCustomizationColors();
  return (
    <View style={styles.score}>
      <TRStyledText type="subtitle1">{t('best_score', { score })}</TRStyledText>
      <TRAnimatedProgress percentage={score} size={16} duration={0} color={primary} showText={false} />
    </View>
  );
}

/** A course or a learning path that can be boosted. */
export const TRBoostCardItem = memo(function TRBoostCardItem({
  title,
  onPress,
  imageUrl,
  bestScore,
  icon = 'fa-solid fa-cards-blank',
  isTraining = true,
  valueToReview = 0,
  haveMinHeight = false,
  topCourses = false,
  cardContainer,
  testID,
}: TRBoostCardItemProps) {
  const minHeight = topCourses ? TOP_TITLE_HEIGHT : Metrics.GRIDx9;
  return (
    <TRTouchableOpacity
      role="button"
      onPress={onPress}
      style={[cardButtonStyles.card, styles.card, topCourses && styles.cardInRow, cardContainer]}
      testID={testID}
    >
      <View style={styles.top}>
        <TRImage
          source={{ uri: imageUrl ?? '' }}
          width={PICTURE_SIZE}
          height={PICTURE_SIZE}
          borderRadius={Spacing.BORDER_RADIUS}
          placeholderIconName="fa-solid fa-graduation-cap"
          shouldDisplayPlaceholderOnError
        />
        {typeof bestScore === 'number' && <BestScore score={bestScore} />}
      </View>
      <View style={[styles.title, haveMinHeight && { minHeight }]}>
        <TRStyledText type="bold" numberOfLines={topCourses ? 2 : 3}>
          {shortenTitle(title, topCourses)}
        </TRStyledText>
      </View>
      <View style={styles.count}>
        <TRIcon name={icon} size={16} color={secondary900} />
        <TRStyledText type="subtitle1" color={secondary900} numberOfLines={1} style={styles.shrinking}>
          {countToReview(valueToReview, isTraining)}
        </TRStyledText>
      </View>
    </TRTouchableOpacity>
  );
});

const { secondary900 } = defaultColors.default.blue;
const TOP_TITLE_HEIGHT = isTablet ? Metrics.GRIDx6 : Metrics.GRIDx9;

/** Of the titles in the row. */
const TITLE_WIDTH = (isTablet ? 4.6 : 5) * Metrics.GRIDx10;

/** Of a whole card there. */
export const TOP_CARD_WIDTH = TITLE_WIDTH + 2 * Spacing.NORMAL_PADDING;

const styles = StyleSheet.create({
  card: { justifyContent: 'space-between', padding: Spacing.NORMAL_PADDING },
  cardInRow: { width: TOP_CARD_WIDTH },
  top: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: Metrics.GRIDx2 },
  score: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 - 2 },
  title: { marginVertical: Metrics.GRIDx2 },
  count: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
  shrinking: { flexShrink: 1 },
});
