import { type ReactNode, useEffect, useState } from 'react';
import { applyLanguage } from '@/modules/locale/language';
import type { Persistor } from '@/store/savedState';

interface Props {
  persistor: Persistor;
  children: ReactNode;
}

/** Shows nothing until the saved slices are in place, and the texts in which whoever is signed in reads the first page. */
export function RestoreGate({ persistor, children }: Props) {
  const [isRestored, setRestored] = useState(false);

  useEffect(() => {
    persistor.restored.then(applyLanguage).finally(() => setRestored(true));
  }, [persistor]);

  return isRestored ? children : null;
}
