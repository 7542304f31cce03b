import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { LeaveDialog } from '@/components/feedback/TRBottomSheetFeedback/LeaveDialog';
import { useIsInSight } from '@/components/hooks/useIsInSight';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { QuestionCard, QuizNotAvailable, UnknownQuestion } from '@/components/questions/QuestionCard/QuestionCard';
import {
  type CarouselHandle,
  type CarouselSlide,
  QuestionsCarousel,
} from '@/components/questions/QuestionsCarousel/QuestionsCarousel';
import { TRTimerCountdownHeader } from '@/components/status/TRTimerCountdown/TRTimerCountdownHeader';
import { STATE_CORRECTED, STATE_CORRECTION, STATE_REOPENED } from '@/modules/questions/constants';
import type { QuestionRecord } from '@/modules/questions/types';
import { StepType } from '@/modules/steps/constants';
import { elapsedTimeStepGenerator, timerToSpendGenerator } from '@/modules/steps/selectors/progress';
import { questionsGenerator, showQuestionsCorrectionGenerator } from '@/modules/steps/selectors/questions';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { questionContainersByType } from './questionContainersByType';
import { TRQuestionsValidationSlide } from './TRQuestionsValidationSlide';
import { useLeavingRun } from './useLeavingRun';
import { useRun } from './useRun';

type Params = RouteParams['Questions'];

interface Slide extends CarouselSlide {
  /** The last card of a run has none. */
  question?: QuestionRecord;
}

const SEND_SLIDE: Slide = { key: 'sending' };

/** The steps whose time can run out. */
const TIMED: Params['stepType'][] = [StepType.Quiz, StepType.RandomQuiz, StepType.Exam];

const isQuestion =
  (answerId: number | undefined) =>
  ({ questionanswerId }: QuestionRecord) =>
    questionanswerId === answerId;

/** The questions of a step, to be answered or to look back at. */
export function QuestionsScreen({ route }: { route: { params: Params } }) {
  const { params } = route;
  const { title, state, questionId } = params;
  const [select] = useState(() => ({
    questions: questionsGenerator(),
    showsCorrection: showQuestionsCorrectionGenerator(),
  }));
  const questions = useSelector((current: RootState) => select.questions(current, { route }));
  const showCorrection = useSelector((current: RootState) => select.showsCorrection(current, { route }));
  // They and their order stand until the learner has left them, whatever the platform says meanwhile.
  const [atStart] = useState(questions);
  const isRun = state !== STATE_CORRECTED;
  const shown = isRun ? atStart : questions;

  const carousel = useRef<CarouselHandle>(null);
  const run = useRun(params, (id) => carousel.current?.show(shown?.findIndex(isQuestion(id)) ?? 0));
  const { isAsking, goBack, leaveUnsent, stay } = useLeavingRun(params);
  const isInSight = useIsInSight();
  const renderSlide = useCallback(
    ({ item: { question, status }, index }: { item: Slide; index: number }) =>
      question ? (
        <QuestionCard number={index + 1} status={showCorrection ? status : undefined}>
          <Question question={question} params={params} showCorrection={showCorrection} />
        </QuestionCard>
      ) : (
        <QuestionCard>
          <SendCard params={params} readTimeSpent={run.readTimeSpent} onSubmit={run.send} />
        </QuestionCard>
      ),
    [params, showCorrection, run.readTimeSpent, run.send],
  );
  if (!shown?.length) {
    return (
      <View style={styles.page} testID="questions-screen">
        <TRHeader title={title} headerLeft={<TRBackButton onPress={goBack} />} />
        <QuizNotAvailable />
      </View>
    );
  }

  const minutes = isRun && !showCorrection && TIMED.includes(params.stepType) ? Number(params.duration) : 0;
  const slides = shown.map(
    (question): Slide => ({ key: String(question.position), status: question.status, question }),
  );
  const showSendCard = () => {
    stay();
    carousel.current?.show(slides.length);
  };
  const endTime = () => {
    showSendCard();
    run.endTime();
  };
  return (
    <View style={styles.page} testID="questions-screen">
      <TRHeader
        title={title}
        headerLeft={<TRBackButton onPress={goBack} />}
        headerRight={
          minutes > 0 && (
            <View style={styles.countdown}>
              <TRTimerCountdownHeader seconds={minutes * 60} onTimeElapsed={endTime} shouldPauseTimer={!isInSight} />
            </View>
          )
        }
      />
      <QuestionsCarousel
        ref={carousel}
        slides={isRun ? [...slides, SEND_SLIDE] : slides}
        renderSlide={renderSlide}
        initialIndex={
          questionId
            ? Math.max(
                0,
                shown.findIndex((question) => question.questionId === questionId),
              )
            : 0
        }
        testID="questions-pager"
      />
      <LeaveDialog show={isAsking} onCancel={stay} onDontSubmit={leaveUnsent} onSubmit={showSendCard} />
    </View>
  );
}

interface QuestionProps {
  question: QuestionRecord;
  params: Params;
  showCorrection: boolean;
}

function Question({ question, params, showCorrection }: QuestionProps) {
  const screenOrientation = useScreenOrientation();
  const Container = questionContainersByType[question.questionType];
  if (!Container) return <UnknownQuestion />;

  const { stepType, stepId, trainingId, state } = params;
  const display = showCorrection ? STATE_CORRECTION : state;
  return (
    <Container
      type={stepType}
      stepState={question.status === STATE_REOPENED ? STATE_REOPENED : display}
      stepId={stepId}
      trainingId={trainingId}
      content={question}
      isSwiping={false}
      showQuizCorrection={showCorrection}
      screenOrientation={screenOrientation}
      testID="right-and-wrong-question"
    />
  );
}

interface SendCardProps {
  params: Params;
  /** In seconds, since the questions are open. */
  readTimeSpent: () => number;
  onSubmit: () => void;
}

/** Holds the answers back until the learner has spent the time that the step asks for. */
function SendCard({ params: { stepId, trainingId }, readTimeSpent, onSubmit }: SendCardProps) {
  const [select] = useState(() => ({ minimum: timerToSpendGenerator(), elapsed: elapsedTimeStepGenerator() }));
  const { hasTimeToSpend, minSpendingDuration } = useSelector((state: RootState) =>
    select.minimum(state, { stepId, trainingId }),
  );
  const elapsedTime = useSelector((state: RootState) => select.elapsed(state, { stepId }));
  // The card comes with the last questions, and anew whenever somebody is back from an earlier one.
  const [timeSpent] = useState(readTimeSpent);
  const remainingTime = hasTimeToSpend ? minSpendingDuration * 60 - elapsedTime - timeSpent : 0;
  return (
    <TRQuestionsValidationSlide
      stepId={stepId}
      hasTimeToSpend={hasTimeToSpend}
      showTimerSpend={remainingTime > 0}
      remainingTime={remainingTime}
      onSubmitCallback={onSubmit}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: defaultColors.foundations.white },
  countdown: { marginEnd: Metrics.PAGE_PADDING },
});
