import { useEffect, useEffectEvent } from 'react';
import { useIsInSight } from '@/components/hooks/useIsInSight';
import { useIsConnected } from '@/modules/connection/selectors';
import type { ReviewRecord } from '@/modules/memorisation/answers';
import { Endpoints } from '@/modules/mobileApi/constants';
import { useApi } from '@/modules/mobileApi/useApi';

const PENDING_MEMOS = { endpoint: Endpoints.DomoscioGetPendingMemo, method: 'GET' };

/** Whenever somebody comes to see the page, and when the network returns: days pass, and other tabs answer, too. */
export function useRenewal(renew: () => void): void {
  const isInSight = useIsInSight();
  const isConnected = useIsConnected();
  const start = useEffectEvent(renew);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the network's return is a reason of its own.
  useEffect(() => {
    if (isInSight) start();
  }, [isInSight, isConnected]);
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
