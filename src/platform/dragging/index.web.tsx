import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import type { Dragging } from './types';
import { watchDrags } from './watchDrags';

const still: object = { WebkitUserSelect: 'none', WebkitTouchCallout: 'none' };

export const dragging: Dragging = {
  Draggable: ({ isEnabled, onLift, onMove, onDrop, style, ...props }) => {
    const view = useRef<View>(null);
    const getProps = useEffectEvent(() => ({ isEnabled, onLift, onMove, onDrop }));
    useEffect(() => {
      const element: unknown = view.current;
      return element instanceof HTMLElement ? watchDrags(element, () => getProps()) : undefined;
    }, []);
    return <View ref={view} {...props} style={[style, still]} />;
  },
  follow: (place) => {
    const element: unknown = place;
    if (element instanceof HTMLElement) element.scrollIntoView({ block: 'nearest' });
  },
};
