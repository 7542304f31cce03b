import { useEffect, useState } from 'react';
import { autoRotation } from '.';

/** The user's setting, asked again and again since no system reports a change. Nothing before the first answer. */
export function useAutoRotationCheck(interval = 2000): boolean | undefined {
  const [isEnabled, setEnabled] = useState<boolean>();

  useEffect(() => {
    const timer = setInterval(() => {
      autoRotation
        .isEnabled()
        .then(setEnabled, (error: unknown) => console.error('Error checking auto-rotation', error));
    }, interval);
    return () => clearInterval(timer);
  }, [interval]);

  return isEnabled;
}
