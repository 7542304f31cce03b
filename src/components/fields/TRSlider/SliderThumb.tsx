import {
  type AccessibilityActionEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { isRTLMode } from '@/i18n/direction';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { highContrast } from '@/platform/highContrast';
import { takeArrowKeys } from '@/utils/arrowKeys';

interface SliderThumbProps extends ViewProps {
  /** Where it stands on the track, from 0 to 1. */
  share: number;
  /** Called with 1 for more and -1 for less, by the keys and by screen readers. */
  onStep: (direction: number) => void;
  /** To the right it is 1, or -1 where the track is mirrored. */
  forward?: number;
  /** Of what shows. */
  thumbStyle?: StyleProp<ViewStyle>;
}

/** What the right-hand side of a slider stands for. */
export const FORWARD = isRTLMode() ? -1 : 1;

const DIRECTIONS = new Map([
  ['ArrowUp', 1],
  ['ArrowDown', -1],
  ['increment', 1],
  ['decrement', -1],
]);

/** What a slider is moved by. */
export function SliderThumb({ share, onStep, forward = FORWARD, thumbStyle, ...props }: SliderThumbProps) {
  const { primary } = useCustomizationColors();
  const isDisabled = props['aria-disabled'] === true;
  const step = (name: string) => {
    const direction = DIRECTIONS.get(name) ?? (name === 'ArrowRight' ? forward : -forward);
    if (!isDisabled) onStep(direction);
  };
  return (
    <View
      {...takeArrowKeys(step)}
      accessibilityActions={ACTIONS}
      accessible
      onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) => step(nativeEvent.actionName)}
      role="slider"
      tabIndex={isDisabled ? -1 : 0}
      {...props}
      style={[styles.grip, inBrowser, { start: `${100 * share}%` }]}
    >
      <View style={[styles.thumb, { backgroundColor: primary }, thumbStyle]} />
    </View>
  );
}

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

export const THUMB_SIZE = 20;
/** A finger needs more room than the thumb shows. */
export const GRIP_SIZE = 40;

/** A finger that moves a thumb neither scrolls nor selects. */
export const inBrowser: object = { touchAction: 'none', WebkitUserSelect: 'none', cursor: 'pointer' };

const styles = StyleSheet.create({
  grip: {
    position: 'absolute',
    top: (THUMB_SIZE - GRIP_SIZE) / 2,
    alignItems: 'center',
    justifyContent: 'center',
    width: GRIP_SIZE,
    height: GRIP_SIZE,
    marginStart: -GRIP_SIZE / 2,
    borderRadius: GRIP_SIZE / 2,
  },
  thumb: {
    ...highContrast.hiddenEdge,
    width: THUMB_SIZE,
    height: THUMB_SIZE,
    borderRadius: THUMB_SIZE / 2,
    pointerEvents: 'none',
  },
});
