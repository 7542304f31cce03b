import type { ScrollViewProps } from 'react-native';
import ScrollViewBase from 'react-native-web/dist/exports/ScrollView/ScrollViewBase';

/** A browser sends one event a frame, so this lets each of them through. */
const EVERY_EVENT = 1;

/**
 * The view that scrolls inside of the toolkit's scroll view. Without a throttle it would tell of the first and the last
 * movement only, and lists would learn too late what to draw.
 */
export default function EagerScrollViewBase(props: ScrollViewProps) {
  return <ScrollViewBase {...props} scrollEventThrottle={props.scrollEventThrottle || EVERY_EVENT} />;
}
