import { useState } from 'react';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { EVENTS } from '@/services/EventBus';

/**
 * The position of the tab in view. Signals from all over the app change it, also those for other pages: one that may lie
 * beneath them tells whether it `hears` any.
 */
export function useTabIndex(initial: number, count: number, hears = true) {
  const [index, setIndex] = useState(initial);

  useAppEvent(EVENTS.NAVIGATE_TO_OTHER_TAB, (position) => {
    // Other screens have more tabs.
    if (hears && position < count) setIndex(position);
  });

  return [index, setIndex] as const;
}
