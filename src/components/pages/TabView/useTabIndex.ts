import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useState } from 'react';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { EVENTS } from '@/services/EventBus';

/** By the keys of their pages, which come back with the same ones when Back leads there from a link or a notification. */
const chosen = new Map<string, number>();

/** The position of the tab in view, which stays the same when the page is left for a visit. */
export function useOwnTabIndex(initial: number) {
  const { key = '' } = useContext(NavigationRouteContext) ?? {};
  const keep = (position: number): number => {
    if (key) chosen.set(key, position);
    return position;
  };
  const [index, setIndex] = useState(() => keep(chosen.get(key) ?? initial));
  const select = (position: number) => setIndex(keep(position));
  return [index, select] as const;
}

/**
 * The same where signals from all over the app change it, also those for other pages: one that may lie beneath them tells
 * whether it `hears` any.
 */
export function useTabIndex(initial: number, count: number, hears = true) {
  const [index, setIndex] = useOwnTabIndex(initial);

  useAppEvent(EVENTS.NAVIGATE_TO_OTHER_TAB, (position) => {
    // Other screens have more tabs.
    if (hears && position < count) setIndex(position);
  });

  return [index, setIndex] as const;
}
