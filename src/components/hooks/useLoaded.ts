import { useEffect, useEffectEvent, useState } from 'react';

/** What `load` brings, from the first time that it is wanted. */
export function useLoaded<Content>(isWanted: boolean, load: () => Promise<Content>, onFailure: () => void) {
  const [loaded, setLoaded] = useState<{ content: Content }>();
  const isMissing = isWanted && !loaded;

  const fetch = useEffectEvent(load);
  const reportFailure = useEffectEvent(onFailure);
  useEffect(() => {
    if (!isMissing) return;
    let isAwaited = true;
    fetch().then(
      (content) => setLoaded({ content }),
      () => isAwaited && reportFailure(),
    );
    return () => {
      isAwaited = false;
    };
  }, [isMissing]);

  return loaded?.content;
}
