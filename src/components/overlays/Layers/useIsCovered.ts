import { useSyncExternalStore } from 'react';
import { findTopWindow, layers } from './layers';

const isCovered = (): boolean => findTopWindow(layers.get()) !== undefined;

/** Whether a window lies above the screens. */
export const useIsCovered = (): boolean => useSyncExternalStore(layers.subscribe, isCovered, isCovered);
