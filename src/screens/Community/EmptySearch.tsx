import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRImage } from '@/components/media/TRImage/TRImage';
import picture from '@/images/illu/empty-search.png';
import { Metrics } from '@/theme/Metrics';

const WIDTH = 3 * Metrics.GRIDx10;

/** A search has found nothing. */
export const EmptySearch = ({ text }: { text: string }) => (
  <View style={styles.block}>
    <TRImage source={picture} width={WIDTH} height={(WIDTH * 433) / 677} />
    <TRStyledText align="center">{text}</TRStyledText>
  </View>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: Metrics.GRIDx2, padding: Metrics.PAGE_PADDING },
});
