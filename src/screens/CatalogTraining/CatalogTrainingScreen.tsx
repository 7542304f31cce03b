import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { useIsPatient } from '@/components/hooks/useIsPatient';
import { useLoadingInView } from '@/components/hooks/useLoadingInView';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { usePageTitle } from '@/components/hooks/usePageTitle';
import { LoadFailure } from '@/components/status/LoadFailure/LoadFailure';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { fetchInterestedCourses, fetchRecommendedCourse } from '@/modules/catalog/actions';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { fetchTraining, renewTraining } from '@/modules/catalogTraining/actions';
import { trainingHeadingGenerator, trainingLastFetchDateSelector } from '@/modules/catalogTraining/selectors';
import { useIsConnected } from '@/modules/connection/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { standingNews } from '@/modules/trainings/standing';
import type { RootState } from '@/store/current';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { useValue } from '@/utils/value';
import { CatalogTrainingPage } from './CatalogTrainingPage';

/** A course that the company offers. */
export function CatalogTrainingScreen({ route }: { route: { params: RouteParams['CatalogTraining'] } }) {
  const { trainingId, trainingTitle, title, origin } = route.params;
  const dispatch = useDispatch();
  const ownTitle = useOwnSelector(trainingHeadingGenerator, trainingId)?.title;
  const shownTitle = trainingTitle || title || ownTitle || '';
  const isLoading = useLocalFlag(getTrainingFlagKey('TRAINING_LOADING', trainingId));
  const isError = useLocalFlag(getTrainingFlagKey('TRAINING_ERROR', trainingId));
  const isHeld = useSelector((state: RootState) => trainingLastFetchDateSelector(state, trainingId) !== null);
  const isConnected = useIsConnected();
  const isPatient = useIsPatient();
  const [isReady, setReady] = useState(false);
  usePageTitle(shownTitle);

  const load = () => {
    dispatch(fetchTraining(trainingId, origin));
    dispatch(fetchRecommendedCourse(trainingId));
    dispatch(fetchInterestedCourses(trainingId));
  };
  // Whoever comes back from the course may have finished it, and has something to say of it.
  useLoadingInView(() => (isReady ? dispatch(renewTraining(trainingId)) : load()), [useValue(standingNews)]);
  useNetworkReturn(() => {
    if (!isHeld) load();
  });

  // The way here begins before the page is built.
  useEffect(() => {
    const timer = setTimeout(() => setReady(true), 0);
    return () => clearTimeout(timer);
  }, []);

  if (!isReady) return null;
  // Before the loader: where nothing arrives, a call goes on for long after that is known.
  if (!isHeld && !isConnected) {
    return (
      <TREmptyContentWithButton
        iconName="fa-solid fa-wifi-slash"
        text={t('no_connection')}
        buttonText={t('retry')}
        onPress={load}
        testID="catalog-training-offline"
      />
    );
  }
  if (isLoading && (isPatient || !isHeld)) return <TRLoader />;
  if (isError) return <LoadFailure iconName="fa-solid fa-book" onRetry={load} testID="catalog-training-failed" />;
  return <CatalogTrainingPage trainingId={trainingId} trainingTitle={shownTitle} />;
}
