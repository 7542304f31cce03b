import { useState } from 'react';
import { useNetworkReturn } from './useNetworkReturn';
import { useOpening } from './useOpening';

/**
 * For what a screen shows: it is fetched when the screen opens, and as often as the network returns until there is an
 * answer. `lastFetchDate` is that of the last answer, in milliseconds.
 */
export function useFetchOnOpening(fetch: () => void, lastFetchDate: number | null | undefined): void {
  const [openedAt] = useState(() => Date.now());
  useOpening(fetch);
  useNetworkReturn(() => {
    if (!lastFetchDate || lastFetchDate < openedAt) fetch();
  });
}
