import { useState } from 'react';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { useIsConnected } from '@/modules/connection/selectors';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';

interface Shown {
  address: string | null | undefined;
  hasPlayed?: boolean;
  /** The film waits for more of its file. */
  isStalled?: boolean;
  /** Why it cannot be shown, or not any more. */
  errorText?: string;
  /** No other try would help. */
  isFinal?: boolean;
}

/**
 * The address that is shown. The network comes and goes, and a film's address with it: what plays has minutes in store, and
 * keeps its own. One that broke off, or still waits when the network is lost, goes on from its copy on the device, or with
 * the network.
 */
export function useShownFilm(address: string | null | undefined, isEmbedded: boolean) {
  const [shown, setShown] = useState<Shown>({ address });
  const isBroken = !shown.address || shown.errorText !== undefined;
  const isConnected = useIsConnected();
  const isWaiting = shown.isStalled || (!shown.hasPlayed && !isConnected);
  const hasCopy = address?.startsWith(FILE_SYSTEM_PATH);
  if (shown.address !== address && (isBroken || isEmbedded || (isWaiting && hasCopy))) setShown({ address });
  const retry = () => setShown({ address });
  useNetworkReturn(() => {
    if (isBroken) retry();
  });
  return {
    ...shown,
    isBroken,
    retry,
    notePlaying: () => setShown((current) => (current.hasPlayed ? current : { ...current, hasPlayed: true })),
    stall: (isStalled: boolean) => setShown((current) => ({ ...current, isStalled })),
    fail: (errorText: string, isFinal = false) => setShown((current) => ({ ...current, errorText, isFinal })),
  };
}
