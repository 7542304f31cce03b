import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Metrics } from '@/theme/Metrics';
import { TRListFilterContent, type TRListFilterContentProps } from './TRListFilterContent';

interface TRListFilterProps extends TRListFilterContentProps {
  containerStyle?: StyleProp<ViewStyle>;
}

/** One choice of several under a title. */
export const TRListFilter = memo(function TRListFilter({ containerStyle, ...content }: TRListFilterProps) {
  return (
    <View style={containerStyle ?? styles.block}>
      <TRListFilterContent {...content} />
    </View>
  );
});

const styles = StyleSheet.create({ block: { marginVertical: Metrics.GRIDx1 } });
