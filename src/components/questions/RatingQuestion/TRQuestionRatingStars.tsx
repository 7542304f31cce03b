import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { t } from '@/i18n/i18n';
import type { RatingAnswer } from '@/modules/questions/types';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { CARD_INSET, MAX_STARS, useStarSize } from './starSize';

interface TRQuestionRatingStarsProps {
  rating?: RatingAnswer;
  onPress: (rating: RatingAnswer) => void;
}

export const TRQuestionRatingStars = memo(function TRQuestionRatingStars({
  rating = 0,
  onPress,
}: TRQuestionRatingStarsProps) {
  const starSize = useStarSize();
  return (
    <View style={styles.rating}>
      {TextFormatter.formatBoldText(
        t('rating_question_star_label', { rating: TextFormatter.wrapText(rating), max: MAX_STARS }),
      )}
      <View style={styles.card}>
        <TRStarRating maxStars={MAX_STARS} starSize={starSize} rating={rating} onChange={onPress} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  rating: { alignItems: 'center', gap: Spacing.NORMAL_PADDING },
  card: {
    padding: CARD_INSET,
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
  },
});
