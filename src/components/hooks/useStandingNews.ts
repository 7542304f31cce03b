import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { standingNews } from '@/modules/trainings/standing';
import { useValue } from '@/utils/value';

/**
 * For a page that shows how far the learner has got, and asks for it whenever it comes into view: the platform knows of the
 * last steps only once they have arrived, which may be later.
 */
export function useStandingNews(renew: () => void): void {
  const news = useValue(standingNews);
  const known = useRef<number>(undefined);
  const hear = useEffectEvent((latest: number) => {
    if (known.current !== undefined && known.current !== latest) renew();
    known.current = latest;
  });
  const forget = useEffectEvent(() => {
    known.current = undefined;
  });
  // Out of view the page's effects end. Whoever comes back has asked by then.
  useLayoutEffect(() => forget, []);
  useLayoutEffect(() => hear(news), [news]);
}
