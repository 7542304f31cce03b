import { StyleSheet, View } from 'react-native';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { defaultColors } from '@/theme/colors';

interface TROverlayLoaderProps {
  show?: boolean;
  /** A white veil in place of the dark one. */
  noOverlay?: boolean;
}

const { miscellaneous, white } = defaultColors.foundations;

/** Covers its whole parent while something long goes on. */
export function TROverlayLoader({ show = false, noOverlay = false }: TROverlayLoaderProps) {
  if (!show) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay, noOverlay && styles.veil]}>
      <TRLoader color={noOverlay ? undefined : white} alwaysVisible />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: { zIndex: 100, backgroundColor: miscellaneous.overlay },
  veil: { backgroundColor: white, opacity: 0.8 },
});
