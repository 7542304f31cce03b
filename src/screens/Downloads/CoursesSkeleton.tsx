import { StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';
import { TitleSkeleton } from './TitleSkeleton';

const isTablet = device.isTablet();
const CARDS = Array.from({ length: isTablet ? 16 : 8 }, (_, index) => index);
const Card = () => (
  <View style={[cardButtonStyles.card, cardButtonStyles.content, styles.card]}>
    <View style={styles.header}>
      <TRShimmer width={48} height={48} borderRadius={Spacing.BORDER_RADIUS} />
      <TitleSkeleton />
    </View>
    <View style={styles.count}>
      <TRShimmer width={14} height={14} borderRadius={7} />
      <TRShimmer width={160} height={12} />
    </View>
  </View>
);

/** Stands for the list while the platform is asked what it still has. */
export const CoursesSkeleton = () => (
  <View style={styles.list} aria-hidden testID="downloads_courses_skeleton">
    {CARDS.map((card) => (
      <Card key={card} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    gap: Spacing.SMALLER_PADDING,
    padding: Spacing.PADDING,
    overflow: 'hidden',
  },
  card: { flexGrow: 1, width: isTablet ? '45%' : '100%' },
  header: { flexDirection: 'row', gap: 16 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 16 },
});
