import { Gesture } from 'react-native-gesture-handler';
import { type SharedValue, type WithTimingConfig, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ignorePress } from './ignorePress';

interface DragSettings {
  /** 0 is closed, 1 is open. */
  progress: SharedValue<number>;
  height: SharedValue<number>;
  enableOverDrag: boolean;
  enablePanDownToClose: boolean;
  onClose: () => void;
  animationConfigs: WithTimingConfig;
}

/** Points that a finger moves before the panel follows: what lies inside may be scrolled, sideways too. */
const FIRST_MOVE = 10;
/** Points a second from which letting go is a flick. */
const FLICK = 300;
/** Above its place the panel follows only so much of the finger's way. */
const RESISTANCE = 0.1;

/** Lets the panel follow finger and mouse. Let go, it closes or comes back. */
export function createDrag(
  isEnabled: boolean,
  { progress, height, enableOverDrag, enablePanDownToClose, onClose, animationConfigs }: DragSettings,
) {
  const lowest = enablePanDownToClose ? 0 : 1;
  const resistance = enableOverDrag ? RESISTANCE : 0;

  return Gesture.Pan()
    .enabled(isEnabled && (enablePanDownToClose || enableOverDrag))
    .activeOffsetY([-FIRST_MOVE, FIRST_MOVE])
    .failOffsetX([-FIRST_MOVE, FIRST_MOVE])
    .onUpdate(({ translationY }) => {
      const wanted = 1 - translationY / height.get();
      progress.set(wanted > 1 ? 1 + (wanted - 1) * resistance : Math.max(wanted, lowest));
    })
    .onEnd(({ velocityY }, isComplete) => {
      scheduleOnRN(ignorePress);
      const isLetGoBelow = isComplete && (velocityY > FLICK || progress.get() < 0.5);
      if (isLetGoBelow && enablePanDownToClose) scheduleOnRN(onClose);
      else progress.set(withTiming(1, animationConfigs));
    });
}
