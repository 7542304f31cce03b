import { createValue, type Followed } from '@/utils/value';

export interface PendingShares {
  /** Their keys. */
  pending: Followed<ReadonlySet<string>>;
  start: (key: string, share: () => void) => void;
  cancel: (key: string) => void;
  cancelAll: () => void;
}

/** Milliseconds in which a share can be taken back. */
const UNDO_TIME = 4000;

/** Shares that are not sent yet. The page holds them: a row of its list may go and come back meanwhile. */
export function createPendingShares(): PendingShares {
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  const pending = createValue<ReadonlySet<string>>(new Set());
  const cancel = (key: string) => {
    clearTimeout(timers.get(key));
    timers.delete(key);
    pending.set(new Set(timers.keys()));
  };
  return {
    pending,
    start(key, share) {
      cancel(key);
      const send = () => {
        cancel(key);
        share();
      };
      timers.set(key, setTimeout(send, UNDO_TIME));
      pending.set(new Set(timers.keys()));
    },
    cancel,
    cancelAll: () => [...timers.keys()].forEach(cancel),
  };
}
