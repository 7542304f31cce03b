import { useSyncExternalStore } from 'react';
import { outsideQuestions } from '@/utils/outsideQuestions';
import { findTopWindow, layers } from './layers';

const isCovered = (): boolean => outsideQuestions.get() > 0 || findTopWindow(layers.get()) !== undefined;

function subscribe(listener: () => void): () => void {
  const ends = [outsideQuestions.subscribe(listener), layers.subscribe(listener)];
  return () => {
    for (const end of ends) end();
  };
}

/** Whether anything lies above the screens that has to be answered or closed. */
export const useIsCovered = (): boolean => useSyncExternalStore(subscribe, isCovered, isCovered);
