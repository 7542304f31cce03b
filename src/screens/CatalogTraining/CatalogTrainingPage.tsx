import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { InterestedCourses } from '@/components/courses/InterestedCourses/InterestedCourses';
import { FeedbackMoment } from '@/components/feedback/FeedbackRequest/FeedbackMoment';
import { TRRefreshControl } from '@/components/lists/TRRefreshControl/TRRefreshControl';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { Dialog } from '@/components/overlays/Dialog/Dialog';
import { TROverlayLoader } from '@/components/status/TROverlayLoader/TROverlayLoader';
import { t } from '@/i18n/i18n';
import { fetchInterestedCourses, fetchRecommendedCourse } from '@/modules/catalog/actions';
import { isAiCourseRecommendationsActivatedSelector } from '@/modules/catalog/selectors';
import { getTrainingFlagKey } from '@/modules/catalog/trainingFlags';
import { refreshCatalogDetail } from '@/modules/catalogTraining/actions';
import { interestedCoursesSelector } from '@/modules/catalogTraining/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { Description } from './blocks/Description';
import { Details } from './blocks/Details';
import { Heading } from './blocks/Heading';
import { RecommendedCourse } from './blocks/RecommendedCourse';
import { Skills } from './blocks/Skills';
import { RegistrationButton } from './registration/RegistrationButton';
import { OwnReview } from './reviews/OwnReview';
import { TrainingTabs } from './tabs/TrainingTabs';

interface CatalogTrainingPageProps {
  trainingId: number;
  trainingTitle: string;
}

const SimilarCourses = ({ trainingId }: { trainingId: number }) => (
  <InterestedCourses
    interestedCourses={useSelector((state: RootState) => interestedCoursesSelector(state, trainingId))}
  />
);

export function CatalogTrainingPage({ trainingId, trainingTitle }: CatalogTrainingPageProps) {
  const dispatch = useDispatch();
  const isRefreshing = useLocalFlag(getTrainingFlagKey('CATALOG_TRAINING_REFRESH', trainingId));
  const isLoadingProgram = useLocalFlag(getTrainingFlagKey('CATALOG_TRAINING_PROGRAM_LOADING', trainingId));
  const hasRecommendations = useSelector(isAiCourseRecommendationsActivatedSelector);
  const isLandscape = useIsLandscape();
  const [isInfoShown, setInfoShown] = useState(false);

  const refresh = () => {
    dispatch(refreshCatalogDetail(trainingId));
    dispatch(fetchRecommendedCourse(trainingId));
    dispatch(fetchInterestedCourses(trainingId));
  };

  return (
    <View style={styles.screen}>
      <TRScrollView
        refreshControl={<TRRefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        testID="catalog-training"
      >
        <View style={[styles.blocks, isLandscape && styles.besideNotch]}>
          <Heading trainingId={trainingId} />
          <RegistrationButton trainingId={trainingId} trainingTitle={trainingTitle} />
          {hasRecommendations && <RecommendedCourse trainingId={trainingId} onShowInfo={() => setInfoShown(true)} />}
          <OwnReview trainingId={trainingId} />
          <Description trainingId={trainingId} />
          <Skills trainingId={trainingId} />
          <Details trainingId={trainingId} />
          {hasRecommendations && <SimilarCourses trainingId={trainingId} />}
        </View>
        <TrainingTabs trainingId={trainingId} />
      </TRScrollView>
      <FeedbackMoment about="catalog" />
      <TROverlayLoader show={isLoadingProgram} />
      <Dialog
        show={isInfoShown}
        onRequestClose={() => setInfoShown(false)}
        title={t('selected_by_pim_for_you')}
        removeFlex
        dialogStyle={!device.isTablet() && styles.dialog}
        testID="ai-recommended-dialog"
      >
        <TRStyledText>{t('a_selection_just_for_you_based_on_your_learning')}</TRStyledText>
      </Dialog>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  blocks: { gap: Metrics.ELEMENTS_SPACING, padding: Metrics.PAGE_PADDING },
  besideNotch: { paddingHorizontal: Metrics.PAGE_PADDING + DeviceInsets.getHorizontalSpace() },
  dialog: { marginHorizontal: Metrics.PAGE_PADDING },
});
