import { StyleSheet } from 'react-native';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';

const SIZE = device.isTablet() ? { width: 188, height: 202 } : { width: 155, height: 195 };

/** What the card of a goal has in common with what stands there before it. */
export const objectiveStyles = StyleSheet.create({
  // The strip of the cards cuts off what is drawn outside, and that is where browsers show the focus.
  pressArea: { borderRadius: Spacing.BORDER_RADIUS, outlineOffset: -2 },
  card: { ...StyleSheet.flatten(cardButtonStyles.card), ...SIZE, padding: Metrics.CARD_PADDING },
  /** Takes the height that is left, so that the progress stands at the bottom. */
  title: { flex: 1, marginTop: 16 },
  progress: { gap: Metrics.GRIDx2 },
});
