import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { defaultColors } from '@/theme/colors';

interface PageFrameProps {
  /** The page scrolls together with a description above it. By itself it would have no height there. */
  stepHasDescription?: boolean;
  testID?: string;
  children: ReactNode;
}

/** The place of a web page in a step. */
export function PageFrame({ stepHasDescription = false, testID, children }: PageFrameProps) {
  const { screenWidth: width, screenHeight: height } = useScreenDimensions();
  return (
    <View style={[styles.frame, stepHasDescription ? { width, height } : styles.filling]} testID={testID}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: defaultColors.foundations.white },
  filling: { flex: 1 },
});
