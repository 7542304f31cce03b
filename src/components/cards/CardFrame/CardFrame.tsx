import { StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { device } from '@/platform/device';
import { focus } from '@/platform/focus';
import { Spacing } from '@/theme/Spacing';

export interface CardWidth {
  /** As wide as its cell. */
  flexWidth?: boolean;
  /** As wide as the cards of horizontal lists. */
  standardWidth?: boolean;
  /** The width up to the edge of the screen. By default the whole screen's, without the page's margins. */
  customViewWidth?: number;
}

const isTablet = device.isTablet();
const STANDARD_WIDTH = isTablet ? 350 : 300;
const PAGE_MARGINS = isTablet ? Spacing.BIGGER_PADDING : 2 * Spacing.VERTICAL_PADDING;

/** The edge of a course's card. It cuts off what is drawn outside. */
export function CardFrame({
  flexWidth = false,
  standardWidth = false,
  customViewWidth,
  ...view
}: ViewProps & CardWidth) {
  if (flexWidth) return <Frame {...view} />;
  if (standardWidth) return <Frame {...view} width={STANDARD_WIDTH} />;
  return <ScreenWideFrame {...view} customViewWidth={customViewWidth} />;
}

/** By itself, so that the cards of long lists do not follow the size of the screen. */
function ScreenWideFrame({ customViewWidth, ...view }: ViewProps & Pick<CardWidth, 'customViewWidth'>) {
  const { left, right } = useSafeAreaInsets();
  const { screenWidth } = useScreenDimensions();
  const width = customViewWidth ? customViewWidth - right : screenWidth - left - right - PAGE_MARGINS;
  return <Frame {...view} width={width} />;
}

const Frame = ({ width, style, ...view }: ViewProps & { width?: number }) => (
  <View {...focus.ringProps} {...view} style={[cardButtonStyles.card, styles.frame, { width }, style]} />
);

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
