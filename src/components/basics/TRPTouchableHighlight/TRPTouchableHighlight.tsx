import { memo } from 'react';
import { StyleSheet, TouchableHighlight, type TouchableHighlightProps, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/types';
import { Metrics } from '@/theme/Metrics';

export type TRPTouchableHighlightProps = TouchableProps<TouchableHighlightProps>;

/** Shows an underlay while it is pressed. */
export const TRPTouchableHighlight = memo(function TRPTouchableHighlight({
  useGestureHandler = false,
  role,
  children,
  ...props
}: TRPTouchableHighlightProps) {
  const Touchable = useGestureHandler ? touchables.gestures.Highlight : TouchableHighlight;
  return (
    <Touchable activeOpacity={Metrics.ACTIVE_OPACITY} accessibilityRole={role} {...props} hitSlop={Metrics.HIT_SLOP}>
      <View style={styles.content}>
        {!props.disabled && touchables.pressArea}
        {children}
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
