import { useSyncExternalStore } from 'react';
import { Milliseconds } from '@/utils/durations';

function followSeconds(listener: () => void): () => void {
  const ticker = setInterval(listener, Milliseconds.second);
  return () => clearInterval(ticker);
}

/** For what changes as time passes, without anybody doing anything: it is read anew every second. It is no object. */
export const useByClock = <Content extends string | number | boolean>(read: () => Content): Content =>
  useSyncExternalStore(followSeconds, read, read);
