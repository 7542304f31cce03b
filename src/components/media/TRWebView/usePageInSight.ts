import { type RefObject, useEffect, useRef } from 'react';
import { useSight } from '@/components/hooks/useIsInSight';
import type { WebViewHandle } from '@/platform/webview/types';

/** Runs in the page. Frames of other sites in it stay as they are. */
const createScript = (work: string): string => `
(function follow(page) {
  try {
    var stopped = page.stoppedPlayers || [];
    ${work}
    for (var index = 0; index < page.length; index += 1) follow(page[index]);
  } catch (error) {}
})(window);
true;`;

const STOP = createScript(`
    page.document.querySelectorAll('audio, video').forEach(function (player) {
      if (player.paused) return;
      player.pause();
      stopped.push(player);
    });
    page.stoppedPlayers = stopped;`);

const GO_ON = createScript(`
    page.stoppedPlayers = [];
    stopped.forEach(function (player) {
      Promise.resolve(player.play()).catch(function () {});
    });`);

/** Sounds and films of a web page stop when something covers it, and go on afterwards. */
export function usePageInSight(view: RefObject<WebViewHandle | null>): void {
  const sight = useSight();
  const wasInSight = useRef(true);
  useEffect(() => {
    const follow = () => {
      const isInSight = sight.get();
      if (isInSight !== wasInSight.current) view.current?.injectJavaScript(isInSight ? GO_ON : STOP);
      wasInSight.current = isInSight;
    };
    follow();
    return sight.subscribe(follow);
  }, [sight, view]);
}
