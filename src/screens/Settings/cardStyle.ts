import type { ViewStyle } from 'react-native';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';

/** A white block on the page's ground. */
export const cardStyle: ViewStyle = {
  paddingHorizontal: Metrics.PAGE_PADDING,
  backgroundColor: defaultColors.foundations.white,
};
