/*
 * Asks the store how a course ended and shows the result with the next things to do. The outer
 * component keeps the action that leaves the page while the learner is asked for feedback. The
 * page inside it sends the requests and uses the store's flags to choose between loader, failure
 * message and result. The result draws a path, a finished course or an unfinished part, followed
 * by similar courses, a boost offer and the buttons. The request must go out before the first
 * paint, since the store can still hold an earlier course's end.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { FadeIn } from '@/components/basics/FadeIn/FadeIn';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { TRCardImage } from '@/components/cards/TRCardImage/TRCardImage';
import { InterestedCourses } from '@/components/courses/InterestedCourses/InterestedCourses';
import { isFeedbackDueSelector } from '@/components/feedback/FeedbackRequest/due';
import { FeedbackRequest } from '@/components/feedback/FeedbackRequest/FeedbackRequest';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { TRScrollView } from '@/components/lists/TRScrollView/TRScrollView';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { TextFormatter } from '@/components/richText/TextFormatter/TextFormatter';
import { TREmptyContentWithButton } from '@/components/status/TREmptyContentWithButton/TREmptyContentWithButton';
import { t } from '@/i18n/i18n';
import { toCapitals } from '@/i18n/letterCase';
import { TrainingEndBoostIllustration } from '@/illustrations/TrainingEndBoostIllustration';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_FINISHED, FEEDBACK_TARGETS, MODEL_FEEDBACK } from '@/modules/actionHistory/constants';
import { isAiCourseRecommendationsActivatedSelector } from '@/modules/catalog/selectors';
import { useCustomizationColors } from '@/modules/customization/selectors';
import { createFlagSelector } from '@/modules/flags/selectors';
import { fetchInterestedCourses, trainingEnd } from '@/modules/trainings/actions';
import type { TrainingBoostInfo } from '@/modules/trainings/answers';
import { isEndOpenSelector, trainingEndGenerator } from '@/modules/trainings/endSelectors';
import { FLAGS } from '@/modules/trainings/flags';
import { interestedCoursesSelector } from '@/modules/trainings/selectors';
import type { TrainingEndData } from '@/modules/trainings/types';
import { device } from '@/platform/device';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Metrics } from '@/theme/Metrics';
import { FontType } from '@/theme/typography';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { PathList } from './PathList';
import { TRTrainingFinishItem } from './TRTrainingFinishItem';
import { TRTrainingUnfinishedItem } from './TRTrainingUnfinishedItem';

const isTablet = device.isTablet();
const isLoadingSelector = createFlagSelector<boolean>(FLAGS.TRAINING_END_LOADING, true);
const isErrorSelector = createFlagSelector(FLAGS.TRAINING_END_ERROR);
const { TARGET_LEARNER_COURSE, TARGET_FEEDBACK_TRAINING } = FEEDBACK_TARGETS;

/** The route "TrainingEnd": whether the course is finished, and what comes after it. */
export function TrainingEndScreenContainer({ route }: { route?: { params?: RouteParams['TrainingEnd'] } }) {
  const isFeedbackDue = useSelector((state: RootState) => isFeedbackDueSelector(state, 'training'));
  // The action to run once the feedback request closes; its presence is also what opens the
  // request. It is wrapped in an object because React would call a bare function given to
  // setWaiting as an updater.
  const [waiting, setWaiting] = useState<{ leave: () => void }>();
  // If no feedback is due, the learner leaves at once and nothing is kept.
  const askBefore = (leave: () => void) => (isFeedbackDue ? setWaiting({ leave }) : leave());
  // The request closes first, so it is not left open if this page stays mounted under the next
  // one. The action can still be called after that, because waiting keeps its value from this
  // drawing.
  const goOn = () => {
    setWaiting(undefined);
    waiting?.leave();
  };
  return (
    <>
      <EndPage trainingId={Number(route?.params?.trainingId)} askBefore={askBefore} />
      <FeedbackRequest about="training" show={waiting !== undefined} onClose={goOn} />
    </>
  );
}

interface EndPageProps {
  trainingId: number;
  /** Asks how the course was, if it is time for that. Then the learner goes on. */
  askBefore: (leave: () => void) => void;
}

function EndPage({ trainingId, askBefore }: EndPageProps) {
  const dispatch = useDispatch();
  // React calls the generator once, on mount, so the page keeps one selector of its own through
  // all its drawings.
  const [endSelector] = useState(trainingEndGenerator);
  const data = useSelector((state: RootState) => endSelector(state, { trainingId }));
  const isLoading = useSelector(isLoadingSelector);
  const isError = useSelector(isErrorSelector);
  // False until this page has sent its own request. Until then the flags and the end in the store
  // may belong to an earlier visit and must not count as a change.
  const [isAsked, setAsked] = useState(false);
  const isEndOpen = useSelector((state: RootState) => isEndOpenSelector(state, { trainingId }));
  // True when the end is open in the store although this page's request has settled without an
  // error. For example, the answer arrives while the last step is unreported, and the report then
  // opens the end. Loading and errors hold it false, so a request under way or a failed one is not
  // repeated from here.
  const hasChanged = isAsked && isEndOpen && !isLoading && !isError;

  // Before the first drawing, which would show how the last course ended.
  useLayoutEffect(() => {
    // None of these calls is awaited. Just the flags of the first decide what the page shows, so
    // slow suggestions or a slow history entry do not hold it up.
    dispatch(trainingEnd(trainingId));
    setAsked(true);
    dispatch(fetchInterestedCourses(trainingId));
    dispatch(updateActionsHistory(TARGET_LEARNER_COURSE, ACTION_FINISHED, MODEL_FEEDBACK, TARGET_FEEDBACK_TRAINING));
  }, [dispatch, trainingId]);

  // The report of the last step can arrive while the page tells that it is left to do.
  useEffect(() => {
    // The dependency is a boolean, so this runs when it turns true and not at each drawing while
    // it stays true.
    if (hasChanged) dispatch(trainingEnd(trainingId));
  }, [dispatch, trainingId, hasChanged]);

  // A change counts as loading, so that the outdated answer is not seen in the moment before the
  // second request starts.
  if (isLoading || hasChanged) return <TRLoader />;
  // Comes after the loading check, because data may well be missing while the request is still
  // running.
  if (isError || !data) {
    return (
      <TREmptyContentWithButton
        iconName="fa-solid fa-face-frown"
        text={t('something_went_wrong')}
        buttonText={t('back')}
        onPress={NavigationService.goBack}
        testID="training-end-failed"
      />
    );
  }
  return <TrainingEndScreen data={data} trainingId={trainingId} askBefore={askBefore} />;
}

function useTabletWidth(): number | undefined {
  const { screenWidth } = useScreenDimensions(true);
  const isLandscape = useIsLandscape();
  // Leaves a margin of 160 on each side in landscape and 80 in portrait: a screen 1024 wide gives
  // 704, and one 768 wide gives 608. On phones it is undefined, and the content takes the full
  // width.
  return isTablet ? screenWidth - (isLandscape ? 320 : 160) : undefined;
}

function TrainingEndScreen({ data, trainingId, askBefore }: EndPageProps & { data: TrainingEndData }) {
  const { primary } = useCustomizationColors();
  const width = useTabletWidth();
  // The courses scroll in an area of their own, so the page hides its scroll indicator when there
  // is a list. A missing or empty list gives false.
  const hasList = Boolean(data.listTitle && data.listItems?.length);
  // Whoever has something left to learn is asked another time.
  const isAllDone = data.isFinish && !data.backButtonText;

  // The main button passes through askBefore just when the course is finished and there is no back
  // button, so the back button itself never asks for feedback. The back button is chosen with a
  // conditional and null, because with && an empty text would land in the view as a bare string,
  // which React Native does not allow.
  return (
    <TRScrollView showsVerticalScrollIndicator={!hasList} testID="training-end-screen">
      <FadeIn duration={800} rise={40}>
        <View style={[styles.content, { width: width ?? '100%' }]}>
          <TRHeading image={data.image} title={data.title} fontTypeTitle={FontType.XL_Bold_22px} />
          {TextFormatter.formatBoldText(data.subtitle, null, { align: 'center' })}
          <EndCard data={data} />
          <SimilarCourses trainingId={trainingId} />
          {data.trainingBoostInfo && <BoostCard boost={data.trainingBoostInfo} />}
          <View style={[styles.buttons, !data.trainingBoostInfo && styles.apart]}>
            <TRButton
              text={data.mainButtonText}
              onPress={() => (isAllDone ? askBefore(data.mainButtonCallback) : data.mainButtonCallback())}
              testID="training-end-main-button"
            />
            {data.backButtonText ? (
              <TRTouchableOpacity role="button" onPress={data.backButtonCallback} testID="training-end-back-button">
                <TRStyledText type="bold" align="center" color={primary}>
                  {toCapitals(data.backButtonText)}
                </TRStyledText>
              </TRTouchableOpacity>
            ) : null}
          </View>
        </View>
      </FadeIn>
    </TRScrollView>
  );
}

function EndCard({ data: { listTitle, listItems, item, isFinish } }: { data: TrainingEndData }) {
  // An item that has a type is not the path itself, so it cannot head the list. The check also
  // narrows the item to what PathList takes.
  if (listTitle && listItems?.length && !('type' in item)) {
    return <PathList title={listTitle} path={item} items={listItems} />;
  }
  // Stands after the spread, so it wins over a value in the item: on its own the card shows no
  // check, which is used to tell courses in a list apart.
  if (isFinish) return <TRTrainingFinishItem {...item} isCompleted={false} />;
  return (
    <View style={styles.card}>
      <TRTrainingUnfinishedItem {...item} />
    </View>
  );
}

function SimilarCourses({ trainingId }: { trainingId: number }) {
  const isOffered = useSelector(isAiCourseRecommendationsActivatedSelector);
  const courses = useSelector((state: RootState) => interestedCoursesSelector(state, trainingId));
  // When recommendations are switched off this gives false, which React draws as nothing. The
  // courses are requested by EndPage in either case.
  return isOffered && <InterestedCourses interestedCourses={courses} />;
}

/** Offers to go over the course's questions once more. */
function BoostCard({ boost }: { boost: TrainingBoostInfo }) {
  const { trainingId, imgUrl, title, bestScore, questionsToReviewIds } = boost;
  // The boost page is given the number of questions and not their ids: three ids become 3. Without
  // a list the number is undefined and not 0.
  const open = () =>
    NavigationService.navigate('BoostConfiguration', {
      id: trainingId,
      image: imgUrl,
      title,
      bestScore,
      questions: questionsToReviewIds?.length,
    });
  return (
    <TRCardImage
      title={t('boost_this_training')}
      subtitle={t('review_this_quiz_to_refresh_your_knowledge')}
      imageComponent={<TrainingEndBoostIllustration width={90} height={90} />}
      imageStyleContainer={styles.boostPicture}
      onPress={open}
      testID="training-end-boost"
    />
  );
}

/**
 * The bottom padding replaces the general one on that side and adds the device's inset, so the
 * last button stays clear of the screen edge. Without a boost card, apart adds to the gap above
 * the buttons.
 */
const styles = StyleSheet.create({
  content: {
    alignSelf: 'center',
    gap: Metrics.GRIDx4,
    padding: Metrics.PAGE_PADDING,
    paddingBottom: Metrics.PAGE_PADDING + DeviceInsets.getBottomSpace(),
  },
  card: {
    padding: Metrics.GRIDx3,
    borderRadius: Metrics.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  boostPicture: { alignSelf: 'flex-end', paddingTop: isTablet ? 24 : 16 },
  buttons: { gap: Metrics.GRIDx4 },
  apart: { marginTop: Metrics.GRIDx2 },
});
