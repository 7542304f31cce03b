import { View } from 'react-native';
import { TRShimmer } from '@/components/basics/TRShimmer/TRShimmer';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { objectiveStyles } from './frame';

/** Stands for the card of a goal. */
export const TRObjectiveCardLoader = () => (
  <View style={objectiveStyles.card}>
    <TRShimmer width={48} height={48} borderRadius={Spacing.BORDER_RADIUS} />
    <View style={objectiveStyles.title}>
      <TRShimmer width="80%" height={16} />
    </View>
    <View style={objectiveStyles.progress}>
      <TRShimmer width={36} height={16} />
      <TRShimmer width="100%" height={Metrics.GRIDx1} borderRadius={Metrics.GRIDx1 / 2} />
    </View>
  </View>
);
