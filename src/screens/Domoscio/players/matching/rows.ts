import { StyleSheet } from 'react-native';
import { defaultColors } from '@/theme/colors';

/** All rows are alike, so that partners stand side by side. */
export const ROW_HEIGHT = 100;
export const ROW_GAP = 15;

export const BORDER_COLOR = '#E8ECED';

export const rowStyles = StyleSheet.create({
  column: { gap: ROW_GAP, marginBottom: ROW_GAP },
  card: {
    justifyContent: 'center',
    height: ROW_HEIGHT,
    paddingHorizontal: 14,
    backgroundColor: defaultColors.domoscio.surface.white,
    borderWidth: 1,
    borderColor: BORDER_COLOR,
    borderRadius: 4,
  },
});
