import { useEffect, useEffectEvent, useState } from 'react';
import { network } from '@/platform/network';
import { getImageSourceSize } from '@/platform/pictures';
import { logSizeError } from '@/platform/pictures/logSizeError';
import { doNothing } from '@/utils/doNothing';

/** By address. A picture that comes back into view has its room at once. */
const known = new Map<string, number>();

/** A picture's height over its width: nothing until it is known, 0 where it cannot be had. */
export function usePictureRatio(uri: string, onFailure?: (error: unknown) => void): number | undefined {
  const [measured, setMeasured] = useState({ uri: '', ratio: 0 });
  const ratio = known.get(uri) ?? (measured.uri === uri ? measured.ratio : undefined);

  const fail = useEffectEvent((error: unknown) => {
    logSizeError(error);
    onFailure?.(error);
  });
  useEffect(() => {
    if (!uri || known.has(uri)) return;
    let isCurrent = true;
    let stopWaiting = doNothing;
    const measure = () =>
      getImageSourceSize(
        uri,
        (width, height) => {
          if (!isCurrent) return;
          known.set(uri, height / width);
          setMeasured({ uri, ratio: height / width });
        },
        (error) => {
          if (!isCurrent) return;
          setMeasured({ uri, ratio: 0 });
          fail(error);
          // What failed on the way through a tunnel is asked for again behind it.
          stopWaiting();
          stopWaiting = network.subscribe(() => network.get() && measure());
        },
      );
    measure();
    return () => {
      isCurrent = false;
      stopWaiting();
    };
  }, [uri]);

  return ratio;
}
