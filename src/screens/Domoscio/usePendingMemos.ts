import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { useIsConnected } from '@/modules/connection/selectors';
import type { ReviewRecord } from '@/modules/memorisation/answers';
import { Endpoints } from '@/modules/mobileApi/constants';
import { useApi } from '@/modules/mobileApi/useApi';

const PENDING_MEMOS = { endpoint: Endpoints.DomoscioGetPendingMemo, method: 'GET' };

/** Whenever somebody comes to see the page, and when the network returns: days pass, and other tabs answer, too. */
export function useRenewal(renew: () => void): void {
  const isConnected = useIsConnected();
  const start = useEffectEvent(renew);
  // A covered page is not drawn anew: only the event tells that it is in view again.
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: the network's return is a reason of its own.
    useCallback(() => {
      start();
      const watch = AppState.addEventListener('change', (state) => {
        if (state === 'active') start();
      });
      return () => watch.remove();
    }, [isConnected]),
  );
}

/** What the learner is asked again, and when. Never fails: it gives nothing where there is no answer. */
export function usePendingMemos() {
  const { loading: isLoading, execute } = useApi<ReviewRecord[]>(PENDING_MEMOS);
  const fetchMemos = async (): Promise<ReviewRecord[] | undefined> => {
    const answer = await execute();
    return Array.isArray(answer) ? answer : undefined;
  };
  return { isLoading, fetchMemos };
}
