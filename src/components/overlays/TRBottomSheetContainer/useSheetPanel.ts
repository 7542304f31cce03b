import { type ComponentType, useEffect, useState } from 'react';
import { getErrorMessage } from '@/utils/errors';
import type { SheetPanelProps } from './types';

let loaded: ComponentType<SheetPanelProps> | undefined;

/** Gestures and animations come with the first screen that has a sheet. */
async function loadPanel(): Promise<void> {
  try {
    loaded ??= (await import('./SheetPanel')).SheetPanel;
  } catch (error) {
    console.warn('The panel of the sheets could not be loaded:', getErrorMessage(error));
  }
}

/** To be called by whoever may show a sheet later. */
export const usePreparedSheetPanel = (): void => useEffect(() => void loadPanel(), []);

/** Nothing while it is being loaded. Every sheet that is shown tries again. */
export function useSheetPanel(): ComponentType<SheetPanelProps> | undefined {
  const [Panel, setPanel] = useState(() => loaded);
  useEffect(() => {
    if (!Panel) void loadPanel().then(() => setPanel(() => loaded));
  }, [Panel]);
  return Panel;
}
