import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { doNothing } from '@/utils/doNothing';
import { RESTING_TIME } from './restingTime';
import type { Dragging } from './types';

export const dragging: Dragging = {
  Draggable: ({ isEnabled, onLift, onMove, onDrop, ...props }) => {
    const drag = Gesture.Pan()
      .runOnJS(true)
      .enabled(isEnabled)
      .activateAfterLongPress(RESTING_TIME)
      .onStart(() => onLift())
      .onUpdate(({ translationY }) => onMove(translationY))
      .onEnd(({ translationY }) => onDrop(translationY));
    return (
      <GestureDetector gesture={drag}>
        <View collapsable={false} {...props} />
      </GestureDetector>
    );
  },
  // A screen reader scrolls by itself.
  follow: doNothing,
};
