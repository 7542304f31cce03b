import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRStarRating } from '@/components/fields/TRStarRating/TRStarRating';
import { TRAvatar } from '@/components/media/TRAvatar/TRAvatar';
import type { Review as ReviewRecord } from '@/modules/reviews/types';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

interface ReviewProps {
  /** With its date in the user's language. */
  review: ReviewRecord;
  style?: StyleProp<ViewStyle>;
}

const { secondary900 } = defaultColors.default.blue;

/** What somebody thinks of a course. */
export const Review = memo(function Review({ review, style }: ReviewProps) {
  const { userFirstName, userLastName, userDisplayName, userImgUrl, value, date, title, content } = review;
  return (
    <View style={[styles.review, style]} testID="review">
      <View style={styles.row}>
        <TRAvatar width={Metrics.GRIDx6} imageUrl={userImgUrl} firstName={userFirstName} lastName={userLastName} />
        <TRStyledText type="semiBold" style={styles.name}>
          {userDisplayName}
        </TRStyledText>
      </View>
      <View style={styles.row}>
        <TRStarRating
          rating={value}
          starSize={1.5 * Metrics.GRIDx2}
          color={secondary900}
          emptyColor={secondary900}
          emptyIconName="fa-regular fa-star"
        />
        <TRStyledText type="s" color={defaultColors.grey.medium}>
          {date}
        </TRStyledText>
      </View>
      <TRStyledText type="semiBold">{title}</TRStyledText>
      <TRStyledText>{content}</TRStyledText>
    </View>
  );
});

const styles = StyleSheet.create({
  review: { gap: Metrics.GRIDx1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.GRIDx2 },
  name: { flexShrink: 1 },
});
