import { type ReactNode, useEffect, useState } from 'react';
import type { Persistor } from '@/store/savedState';

interface Props {
  persistor: Persistor;
  children: ReactNode;
}

/** Shows nothing until the saved slices are in place. */
export function RestoreGate({ persistor, children }: Props) {
  const [isRestored, setRestored] = useState(false);

  useEffect(() => {
    persistor.restored.then(() => setRestored(true));
  }, [persistor]);

  return isRestored ? children : null;
}
