import { useEffect, useState } from 'react';
import { EVENTS, EventBus } from '@/services/EventBus';

/** The position of the tab in view. Signals from all over the app change it. */
export function useTabIndex(initial: number, count: number) {
  const [index, setIndex] = useState(initial);

  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.NAVIGATE_TO_OTHER_TAB, (position) => {
      // Other screens have more tabs.
      if (position < count) setIndex(position);
    });
    return () => EventBus.remove(subscription);
  }, [count]);

  return [index, setIndex] as const;
}
