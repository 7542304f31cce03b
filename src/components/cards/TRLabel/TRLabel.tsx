import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { TextStyleName } from '@/theme/textStyles';

interface TRLabelProps {
  content: string;
  textSize?: TextStyleName;
  containerStyle?: StyleProp<ViewStyle>;
}

/** One of several words that describe something. */
export const TRLabel = memo(function TRLabel({ content, textSize = 's', containerStyle }: TRLabelProps) {
  return (
    <View style={[styles.chip, containerStyle]}>
      <TRStyledText type={textSize} useDefaultLineHeight>
        {content}
      </TRStyledText>
    </View>
  );
});

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginEnd: Metrics.GRIDx2,
    marginVertical: Metrics.GRIDx1,
    paddingHorizontal: Metrics.GRIDx2,
    paddingVertical: Metrics.GRIDx1,
    borderWidth: 1,
    borderColor: defaultColors.grey.medium,
    borderRadius: Metrics.GRIDx3,
  },
});
