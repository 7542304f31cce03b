import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { CardFrame, type CardWidth } from '@/components/cards/CardFrame/CardFrame';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { CardContent } from './CardContent';
import type { CardTrainingType } from './layouts';
import type { TrainingCardRecord } from './types';

export interface TRCardTrainingProps extends CardWidth {
  training?: TrainingCardRecord;
  cardType: CardTrainingType;
  /** Also begins the identifiers of the card's parts. */
  testID?: string;
  onPress?: () => void;
  onLongPress?: () => void;
  customContainerStyle?: StyleProp<ViewStyle>;
}

/** A course or a learning path in any list of the app. */
export const TRCardTraining = memo(function TRCardTraining({
  training,
  cardType,
  testID,
  onPress,
  onLongPress,
  customContainerStyle,
  ...width
}: TRCardTrainingProps) {
  const [isPressed, setPressed] = useState(false);
  if (!training) return null;
  const { title, disabled } = training;

  // What is pressed lies under the content, beside the heart: in a browser no button may stand inside another.
  return (
    <CardFrame {...width} style={[(disabled || isPressed) && styles.dimmed, customContainerStyle]} testID={testID}>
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
    </CardFrame>
  );
});

const styles = StyleSheet.create({
  dimmed: { opacity: Metrics.DISABLED_OPACITY },
  // Whatever is drawn outside of the card is cut off, and that is where browsers show the focus.
  pressArea: { ...StyleSheet.absoluteFill, borderRadius: Spacing.BORDER_RADIUS, outlineOffset: -2 },
});
