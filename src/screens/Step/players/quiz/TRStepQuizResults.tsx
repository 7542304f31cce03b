import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRLoader } from '@/components/basics/TRLoader/TRLoader';
import { TRButton } from '@/components/buttons/TRButton/TRButton';
import { type DataRow, TRDataSummary } from '@/components/courses/TRDataSummary/TRDataSummary';
import { TRHeading } from '@/components/pages/TRHeading/TRHeading';
import { SummaryPage } from '@/components/questions/SummaryPage/SummaryPage';
import { TRToastText } from '@/components/status/TRToastText/TRToastText';
import { t } from '@/i18n/i18n';
import warning from '@/images/illu/learning/warning.svg';
import { updateActionsHistory } from '@/modules/actionHistory/actions';
import { ACTION_VIEWED, MODEL_PRODUCT_TOUR, PRODUCT_TOUR_TARGETS } from '@/modules/actionHistory/constants';
import { createFlagSelector, useLocalFlag } from '@/modules/flags/selectors';
import { OUTBOX_SAVING_ERROR } from '@/modules/outbox/constants';
import { createTourDueSelector } from '@/modules/profile/tourSelectors';
import { getStepFlag, StepStatus, StepType } from '@/modules/steps/constants';
import { hasQuestions } from '@/modules/steps/readers';
import { isDoneOfflineGenerator, stepSelector } from '@/modules/steps/selectors/record';
import { FLAGS } from '@/modules/trainings/flags';
import { useIsLandscape } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { Metrics } from '@/theme/Metrics';
import { describeOutcome, ROUND } from './heading';
import type { QuizKind, QuizSummary } from './types';

interface TRStepQuizResultsProps {
  type: QuizKind;
  stepId: number;
  summary: QuizSummary;
  firstname: string;
  canComment: boolean;
  onRetry: () => void;
  /** 0 begins with the first question. */
  onSeeCorrection: (questionId: number) => void;
}

const { QUIZ_END } = PRODUCT_TOUR_TARGETS;
const isTourDueSelector = createTourDueSelector(QUIZ_END);
const isTrainingLoadingSelector = createFlagSelector(FLAGS.TRAINING_REQUEST_LOADING);

/** How a quiz or an exam went, and the ways back to its questions. */
export function TRStepQuizResults(props: TRStepQuizResultsProps) {
  const { type, stepId, summary, firstname, canComment, onRetry, onSeeCorrection } = props;
  const dispatch = useDispatch();
  const isPortrait = !useIsLandscape();
  const step = useSelector((state: RootState) => stepSelector(state, stepId));
  const [select] = useState(() => ({
    isLoading: createFlagSelector(getStepFlag(stepId, 'LOADING')),
    isDoneOffline: isDoneOfflineGenerator(),
  }));
  const isStepLoading = useSelector(select.isLoading);
  const isTrainingLoading = useSelector(isTrainingLoadingSelector);
  const isDoneOffline = useSelector((state: RootState) => select.isDoneOffline(state, { stepId }));
  const isUnsaved = useLocalFlag(OUTBOX_SAVING_ERROR);
  const isTourDue = useSelector(isTourDueSelector);
  const isInFront = useIsFocused();
  if (isStepLoading || isTrainingLoading) return <TRLoader />;

  const content = hasQuestions(step?.content) ? step.content : undefined;
  const isExam = type === StepType.Exam;
  const isReopened = Boolean(content?.reopened);
  const isPending = step?.status === StepStatus.Pending || isReopened;
  const { questionsReopened, pendingCorrection, canShowCorrection } = summary;
  const { image, title, subtitle } = describeOutcome({
    type,
    firstname,
    isReopened,
    questionsReopened,
    isExamPending: isExam && isPending,
    pendingCorrection,
    hasPassed: Boolean(content?.success),
  });
  const lastAnswers = canShowCorrection ? 'correction' : 'my_answers';
  const hasLastAnswers = !isReopened && !summary.onlyQuestionsPending;
  return (
    <SummaryPage
      hasCommentButton={canComment && isPortrait}
      buttons={
        (summary.canRetry || hasLastAnswers) && (
          <View style={styles.buttons}>
            {summary.canRetry && (
              <TRButton
                type={isReopened ? 'full' : 'wire'}
                text={t(isReopened ? 'lets_go' : 'retry')}
                onPress={onRetry}
                style={styles.button}
                testID="quiz-results-button-retry"
              />
            )}
            {hasLastAnswers && (
              <TRButton
                text={t(lastAnswers)}
                onPress={() => onSeeCorrection(0)}
                style={styles.button}
                testID={`quiz-results-button-${lastAnswers}`}
              />
            )}
          </View>
        )
      }
      testID="quiz-results"
    >
      <TRHeading
        image={isDoneOffline ? warning : image}
        imageStyle={ROUND}
        title={title}
        subtitle={subtitle}
        testID="quiz-results-heading"
      />
      {isDoneOffline && (
        <TRToastText
          type="warn"
          icon="fa-solid fa-cloud-arrow-down"
          text={t(
            isUnsaved
              ? 'write_on_storage_denied'
              : 'your_answers_are_saved_but_cannot_be_sent_without_an_internet_connection',
          )}
        />
      )}
      <TRDataSummary
        isExam={isExam}
        quizType={type}
        isPending={isPending}
        hasReopenedQuestion={Boolean(questionsReopened)}
        data={toRows(summary, isExam, isExam && isPending ? undefined : content?.result)}
        questions={content?.questions}
        questionsNb={summary.questionsNb}
        correctAnswersNb={summary.correctAnswersNb}
        canShowCorrection={canShowCorrection}
        onSeeCorrectionCallback={onSeeCorrection}
        shouldDisplayProductTour={isTourDue}
        isInFront={isInFront}
        updateProductTourQuizEnd={() => {
          if (isInFront) dispatch(updateActionsHistory(QUIZ_END, ACTION_VIEWED, MODEL_PRODUCT_TOUR, QUIZ_END));
        }}
      />
    </SummaryPage>
  );
}

function toRows({ timeSpent, tries, maxTries }: QuizSummary, isExam: boolean, score?: number | null): DataRow[] {
  const rows: DataRow[] = [{ iconName: 'fa-solid fa-clock-five', title: t('time_spent'), text: timeSpent ?? '' }];
  if (typeof score === 'number') {
    rows.push({ iconName: 'fa-solid fa-bullseye-arrow', title: t('last_score'), text: `${score}%` });
  }
  if (!isExam) {
    const text = maxTries ? `${tries ?? 0}/${maxTries}` : t('no_limit');
    rows.push({ iconName: 'fa-solid fa-rotate-right', title: t('attempts_number'), text });
  }
  return rows;
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: Metrics.GRIDx3 },
  button: { flexGrow: 1 },
});
