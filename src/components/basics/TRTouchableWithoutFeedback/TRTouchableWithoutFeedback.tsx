import { TouchableWithoutFeedback, type TouchableWithoutFeedbackProps } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/types';

export type TRTouchableWithoutFeedbackProps = TouchableProps<TouchableWithoutFeedbackProps>;

/** Makes its only child pressable. */
export function TRTouchableWithoutFeedback({
  useGestureHandler = false,
  role,
  'aria-label': label,
  ...props
}: TRTouchableWithoutFeedbackProps) {
  const Touchable = useGestureHandler ? touchables.gestures.WithoutFeedback : TouchableWithoutFeedback;
  // The toolkit's own hands only the older name on.
  return <Touchable accessibilityRole={role} accessibilityLabel={label} {...props} />;
}
