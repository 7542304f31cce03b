import { useImperativeHandle, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, type ScrollViewProps } from 'react-native';
import { ScrollView as GestureScrollView } from 'react-native-gesture-handler';
import { isRTLMode } from '@/i18n/direction';
import { createTurner } from './createTurner';
import type { AnyScrollView, ScrollViews } from './types';

type ScrollHandler = ((event: NativeSyntheticEvent<NativeScrollEvent>) => void) | undefined;

const createTurned = (View: AnyScrollView): AnyScrollView =>
  function TurnedScrollView({ ref, ...props }) {
    const view = useRef<ScrollView>(null);
    const [turner] = useState(createTurner);
    useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => {
      if (view.current) turner.turnHandle(view.current);
      return view.current;
    }, [turner]);

    const turn = (handler: ScrollHandler): ScrollHandler => handler && ((event) => handler(turner.turnEvent(event)));
    const turned: ScrollViewProps = {
      onScroll: turn(props.onScroll),
      onScrollEndDrag: turn(props.onScrollEndDrag),
      onMomentumScrollBegin: turn(props.onMomentumScrollBegin),
      onMomentumScrollEnd: turn(props.onMomentumScrollEnd),
      onScrollBeginDrag: (event) => {
        turner.letGo();
        props.onScrollBeginDrag?.(turner.turnEvent(event));
      },
      onLayout: (event) => {
        turner.resize({ visible: event.nativeEvent.layout.width });
        props.onLayout?.(event);
      },
      onContentSizeChange: (width, height) => {
        turner.resize({ content: width });
        props.onContentSizeChange?.(width, height);
      },
    };
    return <View {...props} {...turned} ref={view} />;
  };

/** Both directions count from where reading starts. */
function createView(Plain: AnyScrollView): AnyScrollView {
  const Turned = createTurned(Plain);
  return (props) => (props.horizontal && isRTLMode() ? <Turned {...props} /> : <Plain {...props} />);
}

export const scrollViews: ScrollViews = {
  plain: createView(ScrollView),
  gestures: createView((props: object) => <GestureScrollView {...props} />),
};
