import { StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { TitleSkeleton } from './TitleSkeleton';

const ROWS = Array.from({ length: device.isTablet() ? 16 : 8 }, (_, index) => index);

const Row = () => (
  <View style={[cardButtonStyles.card, styles.row]}>
    <TRShimmer width={32} height={32} borderRadius={16} />
    <View style={styles.texts}>
      <TitleSkeleton />
      <TRShimmer width={160} height={12} />
    </View>
  </View>
);

/** Stands for the list while the platform is asked what it still has. */
export const ResourceLazyLoading = () => (
  <View style={styles.list} aria-hidden testID="downloads_resources_skeleton">
    <View style={styles.top}>
      <View style={styles.link}>
        <TRShimmer width={24} height={24} borderRadius={12} />
        <TRShimmer width={100} height={16} />
      </View>
      <TRShimmer width={130} height={24} />
    </View>
    <TRShimmer width={150} height={12} />
    {ROWS.map((row) => (
      <Row key={row} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1, gap: Spacing.SMALLER_PADDING, padding: Spacing.PADDING, overflow: 'hidden' },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: Spacing.NORMAL_PADDING,
  },
  link: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
  row: { flexDirection: 'row', gap: Spacing.SPACING_TEXT_ICON, padding: Metrics.CARD_PADDING },
  texts: { flex: 1, gap: 4 },
});
