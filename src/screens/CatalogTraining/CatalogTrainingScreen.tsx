import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useOpening } from '@/components/hooks/useOpening';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { fetchInterestedCourses, fetchRecommendedCourse } from '@/modules/catalog/actions';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { fetchTraining } from '@/modules/catalogTraining/actions';
import { trainingHeadingGenerator } from '@/modules/catalogTraining/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { CatalogTrainingPage } from './CatalogTrainingPage';

/** A course that the company offers. */
export function CatalogTrainingScreen({ route }: { route: { params: RouteParams['CatalogTraining'] } }) {
  const { trainingId, trainingTitle, title, origin } = route.params;
  const dispatch = useDispatch();
  const ownTitle = useOwnSelector(trainingHeadingGenerator, trainingId)?.title;
  const shownTitle = trainingTitle || title || ownTitle || '';
  const isLoading = useLocalFlag(getTrainingFlagKey('TRAINING_LOADING', trainingId));
  const isError = useLocalFlag(getTrainingFlagKey('TRAINING_ERROR', trainingId));
  const [isReady, setReady] = useState(false);
  usePageTitle(shownTitle);

  const load = () => {
    dispatch(fetchTraining(trainingId, origin));
    dispatch(fetchRecommendedCourse(trainingId));
    dispatch(fetchInterestedCourses(trainingId));
  };
  useOpening(load);

  // The way here begins before the page is built.
  useEffect(() => {
    const timer = setTimeout(() => setReady(true), 0);
    return () => clearTimeout(timer);
  }, []);

  if (!isReady) return null;
  if (isLoading) return <TRLoader />;
  if (isError) return <LoadFailure iconName="fa-solid fa-book" onRetry={load} testID="catalog-training-failed" />;
  return <CatalogTrainingPage trainingId={trainingId} trainingTitle={shownTitle} />;
}
