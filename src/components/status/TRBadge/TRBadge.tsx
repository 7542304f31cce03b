import { StyleSheet, View } from 'react-native';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

export const BADGE_HEIGHT = Metrics.GRIDx5;

const { pills, black, foundations } = defaultColors;

const COLORS = {
  secondary: pills.registered,
  info: pills.upcoming,
  danger: pills.finished,
  success: pills.confirmed,
  warning: pills.schedule,
};

interface TRBadgeProps {
  type?: keyof typeof COLORS;
  text?: string;
  testID?: string;
}

export function TRBadge({ type = 'info', text = '', testID }: TRBadgeProps) {
  return (
    <View style={[styles.pill, { backgroundColor: COLORS[type] ?? black }]} testID={testID}>
      <TRStyledText type="sBold" color={foundations.white} useDefaultLineHeight>
        {text}
      </TRStyledText>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: BADGE_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: Metrics.GRIDx2,
    marginEnd: Metrics.GRIDx2,
    marginBottom: Metrics.GRIDx2,
    borderRadius: 20,
  },
});
