import { StyleSheet, View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { BLOCK_HEIGHT, HEIGHTS, PICTURE_SIZE } from './sizes';

const { GRIDx1, GRIDx2, GRIDx3, GRIDx4 } = Metrics;

const PICTURES = [0.7, 0.7, 1, 0.7, 0.7].map((scale, place) => ({ place, scale }));

/** Stands where the levels will, while they are being loaded. */
export function LevelsLoader() {
  const { screenWidth } = useScreenDimensions();
  return (
    <View style={styles.block} testID="objectives-levels-loader">
      <View style={styles.pictures}>
        {PICTURES.map(({ place, scale }) => (
          <View key={place} style={{ transform: [{ scale }] }}>
            <TRShimmer width={PICTURE_SIZE} height={PICTURE_SIZE} borderRadius={PICTURE_SIZE / 2} />
          </View>
        ))}
      </View>
      <TRShimmer width={42 * GRIDx1} height={5 * GRIDx1} borderRadius={GRIDx3} />
      <TRShimmer width={16 * GRIDx1} height={GRIDx3} borderRadius={GRIDx3} />
      <TRShimmer width={screenWidth} height={GRIDx4} borderRadius={0} />
      <View style={styles.notes}>
        <TRShimmer width={9 * GRIDx1} height={GRIDx2} borderRadius={GRIDx1} />
        <TRShimmer width={26 * GRIDx1} height={GRIDx3} borderRadius={GRIDx2} />
        <TRShimmer width={9 * GRIDx1} height={GRIDx2} borderRadius={GRIDx1} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    height: BLOCK_HEIGHT,
    alignItems: 'center',
    gap: GRIDx2,
    paddingVertical: HEIGHTS.padding,
    overflow: 'hidden',
    backgroundColor: defaultColors.foundations.white,
  },
  pictures: { flexDirection: 'row' },
  notes: { flexDirection: 'row', justifyContent: 'space-between', width: '100%', paddingHorizontal: GRIDx2 },
});
