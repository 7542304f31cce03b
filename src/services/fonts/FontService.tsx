import { type ReactNode, useEffect, useState } from 'react';
import { loadStartFonts } from './fonts';

const LONGEST_WAIT = 3000;

interface FontServiceProps {
  /** The company's font when the app starts. Later ones are loaded by whoever changes it. */
  font: string;
  /** Stands there until the fonts do. */
  loader: ReactNode;
  children: ReactNode;
}

/** Shows the app once its fonts are there, or after a while without them. */
export function FontService({ font, loader, children }: FontServiceProps) {
  const [startFont] = useState(font);
  const [isLoading, setLoading] = useState(true);

  useEffect(() => {
    const end = () => setLoading(false);
    const timer = setTimeout(end, LONGEST_WAIT);
    loadStartFonts(startFont).then(end);
    return () => clearTimeout(timer);
  }, [startFont]);

  return isLoading ? loader : children;
}
