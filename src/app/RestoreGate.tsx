import { type ReactNode, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { TextsLanguage } from '@/i18n/following/TextsLanguage';
import { applyLanguage } from '@/modules/locale/language';
import { textsLanguageSelector } from '@/modules/locale/selectors';
import type { Persistor } from '@/store/savedState';

interface Props {
  persistor: Persistor;
  children: ReactNode;
}

/**
 * Shows nothing until the saved slices are in place, and the texts in which whoever is signed in reads the first page.
 * Texts that come later than that take the places of the English ones.
 */
export function RestoreGate({ persistor, children }: Props) {
  const [isRestored, setRestored] = useState(false);
  const language = useSelector(textsLanguageSelector);

  useEffect(() => {
    persistor.restored.then(applyLanguage).finally(() => setRestored(true));
  }, [persistor]);

  return isRestored && <TextsLanguage value={language}>{children}</TextsLanguage>;
}
