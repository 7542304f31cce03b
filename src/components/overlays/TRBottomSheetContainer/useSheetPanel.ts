import { type ComponentType, useEffect } from 'react';
import { type LateComponent, prepare, useLateComponent } from '@/components/hooks/lateComponent';
import { getErrorMessage } from '@/utils/errors';
import type { SheetPanelProps } from './types';

/** Gestures and animations come with the first screen that has a sheet. */
const sheetPanel: LateComponent<ComponentType<SheetPanelProps>> = {
  load: async () => (await import('./SheetPanel')).SheetPanel,
};

/** To be called by whoever may show a sheet later. */
export const usePreparedSheetPanel = (): void =>
  useEffect(() => {
    prepare(sheetPanel).catch((error) =>
      console.warn('The panel of the sheets could not be loaded:', getErrorMessage(error)),
    );
  }, []);

/** Every sheet that is shown tries again. */
export const useSheetPanel = () => useLateComponent(sheetPanel);
