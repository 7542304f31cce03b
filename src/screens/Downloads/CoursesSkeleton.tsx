import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { device } from '@/platform/device';
import { Spacing } from '@/theme/Spacing';

const isTablet = device.isTablet();
const CARDS = Array.from({ length: isTablet ? 16 : 8 }, (_, index) => index);
const MOST_LINES = 3;

/** The widths of a title's lines. All but the last are full. */
function drawTitle(): DimensionValue[] {
  const fullLines = Math.max(0, Math.floor(Math.random() * (MOST_LINES + 1)) - 1);
  const lastWidth = 100 / 3 + (Math.random() * 200) / 3;
  return [...Array.from({ length: fullLines }, () => '100%' as const), `${lastWidth}%`];
}

function Card() {
  // Drawn anew with each drawing, the lines would jump.
  const [title] = useState(drawTitle);
  return (
    <View style={[cardButtonStyles.card, cardButtonStyles.content, styles.card]}>
      <View style={styles.header}>
        <TRShimmer width={48} height={48} borderRadius={Spacing.BORDER_RADIUS} />
        <View style={styles.title}>
          {title.map((width, line) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: The lines never change.
            <TRShimmer key={line} width={width} height={12} />
          ))}
        </View>
      </View>
      <View style={styles.count}>
        <TRShimmer width={14} height={14} borderRadius={7} />
        <TRShimmer width={160} height={12} />
      </View>
    </View>
  );
}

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
  title: { flex: 1, gap: 8, paddingVertical: 4 },
  count: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 16 },
});
