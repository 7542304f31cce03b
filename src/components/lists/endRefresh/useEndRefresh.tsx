import { useEffectEvent, useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { UseEndRefresh } from './types';

/** Points that one pulls until letting go renews the list. */
const FAR_ENOUGH = 64;

/** The system's control knows the top alone. A gesture beside the list's own does its work at the end. */
export const useEndRefresh: UseEndRefresh = ({ list, refreshing, onRefresh }) => {
  const isAtEnd = () => list.current?.getState().isAtEnd === true;
  const refresh = useEffectEvent(() => {
    if (!refreshing) onRefresh();
  });
  const [renderScrollComponent] = useState(() => (props: ScrollViewProps) => {
    let beganAtEnd = false;
    const pull = Gesture.Pan()
      .runOnJS(true)
      .onBegin(() => {
        beganAtEnd = isAtEnd();
      })
      .onEnd(({ translationY }) => {
        if (beganAtEnd && translationY < -FAR_ENOUGH) refresh();
      });
    return (
      <GestureDetector gesture={Gesture.Simultaneous(pull, Gesture.Native())}>
        <ScrollView {...props} />
      </GestureDetector>
    );
  });
  return { renderScrollComponent };
};
