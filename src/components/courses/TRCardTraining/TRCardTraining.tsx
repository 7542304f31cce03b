import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { cardButtonStyles } from '@/components/cards/TRCard/cardButtonStyles';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { device } from '@/platform/device';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { CardContent } from './CardContent';
import type { CardTrainingType } from './layouts';
import { DEFAULT_CARD_WIDTH } from './metrics';
import type { TrainingCardRecord } from './types';

interface CardProps {
  training: TrainingCardRecord;
  cardType: CardTrainingType;
  /** Also begins the identifiers of the card's parts. */
  testID?: string;
  onPress?: () => void;
  onLongPress?: () => void;
  customContainerStyle?: StyleProp<ViewStyle>;
}

export interface TRCardTrainingProps extends Omit<CardProps, 'training'> {
  training?: TrainingCardRecord;
  /** As wide as its cell. */
  flexWidth?: boolean;
  /** As wide as the cards of horizontal lists. */
  standardWidth?: boolean;
  /** The width up to the edge of the screen. By default the whole screen's, without the page's margins. */
  customViewWidth?: number;
}

/** A course or a learning path in any list of the app. */
export const TRCardTraining = memo(function TRCardTraining({
  training,
  flexWidth = false,
  standardWidth = false,
  customViewWidth,
  ...props
}: TRCardTrainingProps) {
  if (!training) return null;
  if (flexWidth) return <Card {...props} training={training} />;
  if (standardWidth) return <Card {...props} training={training} width={DEFAULT_CARD_WIDTH} />;
  return <ScreenWideCard {...props} training={training} customViewWidth={customViewWidth} />;
});

const PAGE_MARGINS = device.isTablet() ? Spacing.BIGGER_PADDING : 2 * Spacing.VERTICAL_PADDING;

/** By itself, so that the cards of long lists do not follow the size of the screen. */
function ScreenWideCard({ customViewWidth, ...props }: CardProps & { customViewWidth?: number }) {
  const { left, right } = useSafeAreaInsets();
  const { screenWidth } = useScreenDimensions();
  const width = customViewWidth ? customViewWidth - right : screenWidth - left - right - PAGE_MARGINS;
  return <Card {...props} width={width} />;
}

function Card({
  training,
  cardType,
  testID,
  onPress,
  onLongPress,
  customContainerStyle,
  width,
}: CardProps & { width?: number }) {
  const [isPressed, setPressed] = useState(false);
  const { title, disabled } = training;

  // What is pressed lies under the content, beside the heart: in a browser no button may stand inside another.
  return (
    <View
      style={[
        cardButtonStyles.card,
        styles.card,
        { width },
        (disabled || isPressed) && styles.dimmed,
        customContainerStyle,
      ]}
      testID={testID}
    >
      <TRTouchableOpacity
        role="button"
        aria-label={title}
        disabled={disabled}
        onPress={() => onPress?.()}
        onLongPress={onLongPress && (() => onLongPress())}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        style={styles.pressArea}
      />
      <CardContent training={training} cardType={cardType} testID={testID} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  dimmed: { opacity: Metrics.DISABLED_OPACITY },
  // Whatever is drawn outside of the card is cut off, and that is where browsers show the focus.
  pressArea: { ...StyleSheet.absoluteFill, borderRadius: Spacing.BORDER_RADIUS, outlineOffset: -2 },
});
