import { useEffect, useEffectEvent, useState } from 'react';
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
  const [position, setPosition] = useState(() => getFirstTab(trainingProgress ?? storedProgress));

  const showSteps = useEffectEvent(() => {
    if (showStepsOnStart) EventBus.emit(EVENTS.NAVIGATE_TO_OTHER_TAB, STEPS_TAB);
  });
  useEffect(() => {
    const subscription = EventBus.subscribe(EVENTS.NAVIGATE_TO_OTHER_TAB, (tab) => {
      // Other screens have more tabs.
      if (tab <= RESULTS_TAB) setPosition(tab);
    });
    showSteps();
    return () => EventBus.remove(subscription);
  }, []);

  return [position, setPosition] as const;
}
