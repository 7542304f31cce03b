import { useEffect, useEffectEvent } from 'react';
import { FLAGS } from '@/modules/community/constants';
import { useLocalFlag } from '@/modules/flags/selectors';

/** Whether notifications are being muted, or will be heard again. The sheet where that was pressed closes once it is over. */
export function useMuting(closeSheet: () => void): boolean {
  const isMuting = useLocalFlag(FLAGS.COMMUNITY_MUTE_LOADING);
  const end = useEffectEvent(closeSheet);
  useEffect(() => {
    if (!isMuting) return;
    return () => end();
  }, [isMuting]);
  return isMuting;
}
