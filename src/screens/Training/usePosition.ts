import { useEffect, useEffectEvent } from 'react';
import { useTabIndex } from '@/components/pages/TabView/useTabIndex';
import { trainingProgressGenerator } from '@/modules/trainings/selectors';
import { EVENTS, EventBus } from '@/services/EventBus';
import { getFirstTab, RESULTS_TAB, STEPS_TAB } from './tabs';
import { useTrainingSelector } from './useTrainingSelector';

interface Start {
  trainingId: number;
  /** In percent. By default what is stored. */
  trainingProgress?: number;
  showStepsOnStart?: boolean;
}

/** The tab in view. It is chosen before anything is fetched, and signals from all over the app change it. */
export function usePosition({ trainingId, trainingProgress, showStepsOnStart = false }: Start) {
  const storedProgress = useTrainingSelector(trainingProgressGenerator, trainingId);
  const tab = useTabIndex(getFirstTab(trainingProgress ?? storedProgress), RESULTS_TAB + 1);

  const showSteps = useEffectEvent(() => {
    if (showStepsOnStart) EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, STEPS_TAB);
  });
  useEffect(() => showSteps(), []);

  return tab;
}
