import { useImperativeHandle, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView } from 'react-native';
import { showWhole } from '@/components/lists/showWhole';
import { isRTLMode } from '@/i18n/direction';
import type { AnyScrollView, ScrollViews } from './types';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

// In Arabic a browser counts a horizontal way below 0. Here both directions count from where reading starts.

function turnHandle(view: ScrollView): void {
  const { scrollTo } = view;
  view.scrollTo = (place) => scrollTo(typeof place === 'object' ? { ...place, x: -(place.x ?? 0) } : place);
  view.scrollToEnd = (options) => view.scrollTo({ ...options, x: Number.MAX_SAFE_INTEGER });
}

function turnEvent(event: ScrollEvent): ScrollEvent {
  const { contentOffset, ...sizes } = event.nativeEvent;
  return { ...event, nativeEvent: { ...sizes, contentOffset: { ...contentOffset, x: -contentOffset.x } } };
}

const TurnedScrollView: AnyScrollView = ({ ref, onScroll, ...props }) => {
  const view = useRef<ScrollView>(null);
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => {
    if (view.current) turnHandle(view.current);
    return view.current;
  }, []);
  return <ScrollView {...props} ref={view} onScroll={onScroll && ((event) => onScroll(turnEvent(event)))} />;
};

const BrowserScrollView: AnyScrollView = (props) => {
  if (!props.horizontal) return <ScrollView {...props} />;
  const View = isRTLMode() ? TurnedScrollView : ScrollView;
  return <View onFocus={({ nativeEvent }) => showWhole(nativeEvent)} {...props} />;
};

export const scrollViews: ScrollViews = { plain: BrowserScrollView, gestures: BrowserScrollView };
