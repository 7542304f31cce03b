import { StyleSheet, View, type ViewStyle } from 'react-native';
import { COLORS } from './constants';
import { Wave } from './Wave';

type TRShimmerProps = Pick<ViewStyle, 'width' | 'height' | 'borderRadius'>;

/** Stands where a text or a picture will, while it is being loaded. */
export const TRShimmer = ({ width, height, borderRadius = 4 }: TRShimmerProps) => (
  <View style={[styles.bar, { width, height, borderRadius }]}>
    <Wave />
  </View>
);

const styles = StyleSheet.create({ bar: { maxWidth: '100%', overflow: 'hidden', backgroundColor: COLORS[0] } });
