import { StyleSheet } from 'react-native';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { Spacing } from '@/theme/Spacing';

export const ICON_SIZE = 15;
export const PICTURE_SIZE = 24;

const GAP = Spacing.SMALLER_PADDING;

/** What a session's card has in common with what stands there before it. */
export const sessionStyles = StyleSheet.create({
  content: { ...StyleSheet.flatten(cardButtonStyles.content), gap: GAP },
  facts: { justifyContent: 'space-between', gap: GAP, minHeight: 50 },
  row: { flexDirection: 'row', alignItems: 'center', gap: GAP },
  rule: { height: 1, backgroundColor: Spacing.BORDER_COLOR },
});
