/*
 * Draws grey shimmering shapes in the arrangement of boost's home: a block for the search card, a
 * row of top cards and a grid of further cards. It takes its widths from the same sources as the
 * real cards, TOP_CARD_WIDTH and useColumnWidth, so little moves when the content replaces it. It
 * reads no data and is hidden from screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { TRStatusBarSpacer } from '@/components/pages/TRStatusBarSpacer/TRStatusBarSpacer';
import { device } from '@/platform/device';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { CardColumns } from '../cards/CardColumns';
import { TOP_CARD_WIDTH } from '../cards/TRBoostCardItem';
import { useColumnWidth } from '../cards/useColumnWidth';

const isTablet = device.isTablet();
/**
 * Height of a text line's shape. Where half of it is also given as radius, the ends become full
 * half circles.
 */
const LINE = Metrics.GRIDx2 + 2;
/**
 * Used for width and height alike, with half of it as radius, which gives a circle.
 */
const CIRCLE = Metrics.GRIDx3 + 1;

/**
 * The numbers serve only as keys; the length sets how many cards are drawn. Cards that do not fit
 * beside each other are cut off by the page's hidden overflow.
 */
const IN_ROW = [1, 2, 3];
/**
 * Cards past the bottom of the screen are cut off in the same way, since the loader does not
 * scroll.
 */
const BELOW = [1, 2, 3, 4, 5];

/**
 * The default also applies when width is passed as undefined, which is what useColumnWidth returns
 * for a single column.
 */
const SkeletonCard = ({ width = '100%' }: { width?: number | '100%' }) => (
  <View style={[cardButtonStyles.card, styles.card, { width }]}>
    <View style={styles.top}>
      <TRShimmer width={Metrics.GRIDx8} height={Metrics.GRIDx8} />
      <View style={styles.line}>
        <TRShimmer width={isTablet ? 170 : 85} height={LINE} borderRadius={LINE / 2} />
        <TRShimmer width={CIRCLE} height={CIRCLE} borderRadius={CIRCLE / 2} />
      </View>
    </View>
    <TRShimmer width="90%" height={LINE} />
    <TRShimmer width="55%" height={LINE} />
    <View style={styles.line}>
      <TRShimmer width={CIRCLE} height={CIRCLE} borderRadius={CIRCLE / 2} />
      <TRShimmer width="50%" height={LINE} />
    </View>
  </View>
);

/** Has the page's shape until there is something to show for the first time. */
export function BoostLoader() {
  // A number with two columns and undefined with one, where SkeletonCard then falls back to
  // '100%'.
  const columnWidth = useColumnWidth();
  return (
    <View aria-hidden style={styles.page} testID="boost-loader">
      <TRStatusBarSpacer />
      <TRShimmer width="100%" height={170} borderRadius={Spacing.BORDER_RADIUS} />
      <View style={styles.section}>
        <TRShimmer width="50%" height={LINE} borderRadius={LINE / 2} />
        <View style={styles.row}>
          {IN_ROW.map((card) => (
            <SkeletonCard key={card} width={TOP_CARD_WIDTH} />
          ))}
        </View>
      </View>
      <View style={styles.section}>
        <TRShimmer width="50%" height={LINE} borderRadius={LINE / 2} />
        <CardColumns>
          {BELOW.map((card) => (
            <SkeletonCard key={card} width={columnWidth} />
          ))}
        </CardColumns>
      </View>
    </View>
  );
}

/**
 * The hidden overflow keeps surplus cards from spilling out, and flex: 1 lets the background cover
 * the whole screen.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    gap: Metrics.GRIDx6 + 2,
    overflow: 'hidden',
    padding: Spacing.PADDING,
    backgroundColor: defaultColors.foundations.background,
  },
  section: { gap: Spacing.SMALLER_PADDING },
  row: { flexDirection: 'row', gap: Spacing.SMALLER_PADDING },
  card: { gap: Spacing.SMALLER_PADDING, padding: Spacing.NORMAL_PADDING },
  top: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: Spacing.SMALLER_PADDING },
  line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.SMALLER_PADDING },
});
