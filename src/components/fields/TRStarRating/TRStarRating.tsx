import { StyleSheet, View } from 'react-native';
import { TRIcon } from '@/components/basics/TRIcon/TRIcon';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { Metrics } from '@/theme/Metrics';
import { clamp } from '@/utils/numbers';

interface TRStarRatingProps {
  maxStars?: number;
  /** Points. */
  starSize?: number;
  rating?: number;
  color?: string;
  emptyColor?: string;
  /** Where both colours are the same, the shape tells them apart. */
  emptyIconName?: IconName;
  /** Hears how many stars were pressed. Without it the row only shows, and fills the last star in part. */
  onChange?: (rating: number) => void;
  testID?: string;
}

interface StarProps {
  size: number;
  /** From 0 to 1. */
  share: number;
  color: string;
  emptyColor: string;
  emptyIconName: IconName;
}

const Star = ({ size, share, color, emptyColor, emptyIconName }: StarProps) => (
  <View>
    <TRIcon name={emptyIconName} size={size} color={emptyColor} style={highContrast.ownColors} />
    <View style={[styles.filled, { width: share * size }]}>
      <TRIcon name="fa-solid fa-star" size={size} color={color} style={styles.whole} />
    </View>
  </View>
);

const { default: shades, grey } = defaultColors;

const speak = (rating: number, max: number): string => t('rating_question_star_label', { rating, max });

export function TRStarRating({
  maxStars = 5,
  starSize = 25,
  rating = 0,
  color = shades.blue.secondary900,
  emptyColor = grey.light,
  emptyIconName = 'fa-solid fa-star',
  onChange,
  testID = 'star-rating',
}: TRStarRatingProps) {
  const stars = Array.from({ length: maxStars }, (_, index) => index + 1);
  const draw = (star: number) => (
    <Star
      key={star}
      size={starSize}
      share={clamp(rating - star + 1, 0, 1)}
      color={color}
      emptyColor={emptyColor}
      emptyIconName={emptyIconName}
    />
  );

  if (!onChange) {
    return (
      <View accessible role="img" aria-label={speak(rating, maxStars)} style={styles.row} testID={testID}>
        {stars.map(draw)}
      </View>
    );
  }
  return (
    <View role="radiogroup" style={styles.row} testID={testID}>
      {stars.map((star) => (
        <View key={star} style={styles.place}>
          <TRTouchableOpacity
            role="radio"
            aria-checked={star === rating}
            aria-label={speak(star, maxStars)}
            onPress={() => onChange(star)}
            testID={`${testID}-${star}`}
          >
            {draw(star)}
          </TRTouchableOpacity>
        </View>
      ))}
    </View>
  );
}

const ROOM = Metrics.HIT_SLOP.top;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  // Presses above and below a star count too. Those beside it belong to the next one.
  place: { overflow: 'hidden', paddingVertical: ROOM, marginVertical: -ROOM },
  filled: { position: 'absolute', top: 0, bottom: 0, start: 0, overflow: 'hidden', alignItems: 'flex-start' },
  // Its frame is narrower.
  whole: { flexShrink: 0 },
});
