import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useAppEvent } from '@/components/hooks/useAppEvent';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { useIsConnected } from '@/modules/connection/selectors';
import { FilterTypes } from '@/modules/filters/constants';
import { useLocalFlag } from '@/modules/flags/selectors';
import { fetchTrainingsByProgress } from '@/modules/trainings/actions';
import { trainingListLimit } from '@/modules/trainings/constants';
import {
  hasFiltersGenerator,
  isNeverFetchedGenerator,
  selectedFiltersGenerator,
  trainingsTabReFetchGenerator,
} from '@/modules/trainings/listSelectors';
import { getTrainingFlagByProgressKey } from '@/modules/trainings/listTypes';
import type { TrainingsProgress } from '@/modules/trainings/types';
import { EVENTS } from '@/services/EventBus';
import { PagedTrainings } from './PagedTrainings';
import { cardsSelectors } from './selectors';

interface TrainingsByProgressListProps {
  progress: TrainingsProgress;
  /** Where there are any, the list has only those courses, and no filter holds. */
  trainingIds?: number[];
}

const EVERY_COURSE: number[] = [];
const hasFiltersSelector = hasFiltersGenerator(selectedFiltersGenerator(FilterTypes.trainingsByProgress));

/**
 * Loads the list when it is first shown, and once it has gone out of date when somebody shows it again, or when the
 * network returns.
 */
function useFetch(progress: TrainingsProgress, trainingIds: number[]) {
  const dispatch = useDispatch();
  const isOutdated = useSelector(trainingsTabReFetchGenerator(progress));
  const fetch = () => dispatch(fetchTrainingsByProgress(progress, trainingIds));

  const isOnePage = useSelector(cardsSelectors[progress]).length <= trainingListLimit;
  const isStarted = useRef(false);
  const start = useEffectEvent(() => {
    // A screen that comes back into view starts again. Later pages would be gone, and the learner's place in them.
    if (!isStarted.current || isOnePage) fetch();
    isStarted.current = true;
  });
  const update = (shown: string) => {
    if (shown === progress && isOutdated) fetch();
  };
  // Before anything is painted: else the empty list would flash.
  useLayoutEffect(() => start(), []);
  useNetworkReturn(() => update(progress));
  useAppEvent(EVENTS.FORCE_MY_TRAININGS_FETCH, update);

  return fetch;
}

/** The learner's courses of one progress. */
export function TrainingsByProgressList({ progress, trainingIds = EVERY_COURSE }: TrainingsByProgressListProps) {
  const fetch = useFetch(progress, trainingIds);
  const isLoading = useLocalFlag(getTrainingFlagByProgressKey('LOADING', progress));
  const isError = useLocalFlag(getTrainingFlagByProgressKey('ERROR', progress));
  const hasCards = useSelector(cardsSelectors[progress]).length > 0;
  const hasFilters = useSelector(hasFiltersSelector) && trainingIds.length === 0;
  const isConnected = useIsConnected();
  const isUnknown = useSelector(isNeverFetchedGenerator(progress)) && !isConnected;

  if (isLoading) return <TRLoader />;
  if (isError) return <LoadFailure iconName="fa-solid fa-graduation-cap" onRetry={fetch} />;
  if (hasCards || (hasFilters && !isUnknown)) {
    return <PagedTrainings progress={progress} trainingIds={trainingIds} hasFilters={hasFilters} />;
  }
  return (
    <TREmptyContent
      iconName={isUnknown ? 'fa-solid fa-wifi-slash' : 'fa-solid fa-graduation-cap'}
      text={t(isUnknown ? 'no_connection' : 'my_trainings_tab.no_trainings')}
      testID="trainings_empty_screen"
    />
  );
}
