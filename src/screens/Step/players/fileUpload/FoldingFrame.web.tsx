import { StyleSheet, View } from 'react-native';
import { FOLDING_TIME, type FoldingFrameProps, getFrame } from './frameSize';

/** The browser moves it by itself. */
export const FoldingFrame = ({ children, ...frame }: FoldingFrameProps) => (
  <View style={[styles.frame, getFrame(frame)]}>{children}</View>
);

const frame: object = {
  // What is only hidden can still be scrolled: by the focus, to where nobody gets it back from.
  overflow: 'clip',
  transitionProperty: 'height, margin-top',
  transitionDuration: `${FOLDING_TIME}ms`,
};

const styles = StyleSheet.create({ frame });
