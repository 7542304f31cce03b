import { useEffect, useEffectEvent, useState } from 'react';
import { getImageSourceSize } from '@/platform/pictures';
import { logSizeError } from '@/platform/pictures/logSizeError';

/** A picture's height over its width: nothing until it is known, 0 where it cannot be had. */
export function usePictureRatio(uri: string, onFailure?: (error: unknown) => void): number | undefined {
  const [measured, setMeasured] = useState({ uri: '', ratio: 0 });

  const fail = useEffectEvent((error: unknown) => {
    logSizeError(error);
    onFailure?.(error);
  });
  useEffect(() => {
    if (!uri) return;
    let isCurrent = true;
    const measure = (ratio: number) => isCurrent && setMeasured({ uri, ratio });
    getImageSourceSize(
      uri,
      (width, height) => measure(height / width),
      (error) => {
        if (!isCurrent) return;
        measure(0);
        fail(error);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [uri]);

  return measured.uri === uri ? measured.ratio : undefined;
}
