import { useEffect, useEffectEvent } from 'react';
import type { ScreenProps } from '@/utils/navigation/lazyScreen';

/** For a tab that is a page of its own as well: whoever leads there can ask for fresh content. */
export function useReload({ route, navigation }: Partial<ScreenProps>, reload: () => void): void {
  const params: { reload?: boolean } = route?.params ?? {};
  const isAsked = params.reload === true;
  const start = useEffectEvent(() => {
    navigation?.setParams({ reload: false });
    reload();
  });
  useEffect(() => {
    if (isAsked) start();
  }, [isAsked]);
}
