import { useEffect, useEffectEvent } from 'react';
import { useTabIndex } from '@/components/pages/TabView/useTabIndex';
import { trainingByPropsSelector, trainingProgressGenerator } from '@/modules/trainings/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import type { RootState } from '@/store/current';
import { getFirstTab, RESULTS_TAB, STEPS_TAB } from './tabs';
import { useTrainingSelector } from './useTrainingSelector';

interface Start {
  trainingId: number;
  /** In percent. By default what is stored. */
  trainingProgress?: number;
  showStepsOnStart?: boolean;
}

/** What lists tell of a course that was never opened. */
const listedProgressGenerator = () => (state: RootState, view: { trainingId: number }) =>
  trainingByPropsSelector(state, view)?.progress ?? 0;

/** The tab in view. It is chosen before anything is fetched, and signals from all over the app change it. */
export function usePosition({ trainingId, trainingProgress, showStepsOnStart = false }: Start) {
  const storedProgress = useTrainingSelector(trainingProgressGenerator, trainingId);
  const listedProgress = useTrainingSelector(listedProgressGenerator, trainingId);
  const tab = useTabIndex(getFirstTab(trainingProgress ?? (storedProgress || listedProgress)), RESULTS_TAB + 1);

  const showSteps = useEffectEvent(() => {
    if (showStepsOnStart) EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, STEPS_TAB);
  });
  useEffect(() => showSteps(), []);

  return tab;
}
