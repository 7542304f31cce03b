import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { TRBackButton } from '@/components/buttons/TRBackButton/TRBackButton';
import { LeaveDialog } from '@/components/feedback/TRBottomSheetFeedback/LeaveDialog';
import { TRHeader } from '@/components/pages/TRHeader/TRHeader';
import { askForMissing } from '@/components/questions/askForMissing';
import { lateView } from '@/components/questions/lateView';
import { QuestionCard, UnknownQuestion } from '@/components/questions/QuestionCard/QuestionCard';
import {
  type CarouselHandle,
  type CarouselSlide,
  QuestionsCarousel,
} from '@/components/questions/QuestionsCarousel/QuestionsCarousel';
import { checkMandatoryQuestions, clearAnswers, postEvaluation } from '@/modules/evaluations/actions';
import { EvaluationQuestionState, FLAGS } from '@/modules/evaluations/constants';
import { nbAnsweredQuestionsGenerator, questionsListGenerator } from '@/modules/evaluations/selectors';
import { useLocalFlag } from '@/modules/flags/selectors';
import { useLeavingAnswers } from '@/screens/Step/useLeaving';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import type { RouteParams } from '@/utils/navigation/routeParams';
import { questionsByType } from './questions';

interface Slide extends CarouselSlide {
  /** The last card has none. */
  question?: { id: number; type: string; isMandatory: boolean };
}

const SEND_SLIDE: Slide = { key: 'sending' };

const TRQuestionValidation = lateView((views) => views.TRQuestionValidation);

/** Answers outlast the end of the app, until the learner gives them up. */
function useLeavingEvaluation({ evaluationId, state }: RouteParams['EvaluationQuestions']) {
  const dispatch = useDispatch();
  const [countSelector] = useState(nbAnsweredQuestionsGenerator);
  const { nbAnswered } = useSelector((current: RootState) => countSelector(current, { evaluationId }));
  const isSending = useLocalFlag(FLAGS.POST_EVALUATION_LOADING);
  const { goOn, ...leaving } = useLeavingAnswers(
    state === EvaluationQuestionState.Pending && nbAnswered > 0 && !isSending,
  );

  const leaveUnsent = () => {
    dispatch(clearAnswers(evaluationId));
    goOn();
  };
  return { ...leaving, leaveUnsent };
}

/** The questions of an evaluation, to be answered or with everybody's answers. */
export function EvaluationQuestionsScreen({ route }: { route: { params: RouteParams['EvaluationQuestions'] } }) {
  const { evaluationId, state, title } = route.params;
  const dispatch = useDispatch();
  const [questionsSelector] = useState(questionsListGenerator);
  const questions = useSelector((current: RootState) => questionsSelector(current, { evaluationId }));
  const carousel = useRef<CarouselHandle>(null);

  const renderSlide = useCallback(
    ({ item: { question }, index }: { item: Slide; index: number }) => {
      if (!question) {
        const send = () => void dispatch(postEvaluation(evaluationId));
        const ask = (place: number) => askForMissing(() => carousel.current?.show(place));
        return (
          <QuestionCard>
            <SendCard
              evaluationId={evaluationId}
              onPress={() => dispatch(checkMandatoryQuestions(evaluationId, send, ask))}
            />
          </QuestionCard>
        );
      }
      const Question = questionsByType[question.type];
      return (
        <QuestionCard number={index + 1}>
          {Question ? (
            <Question {...question} evaluationId={evaluationId} position={index} stepState={state} />
          ) : (
            <UnknownQuestion />
          )}
        </QuestionCard>
      );
    },
    [dispatch, evaluationId, state],
  );

  const slides = questions.map((question): Slide => ({ key: String(question.id), question }));
  const { isAsking, goBack, leaveUnsent, stay } = useLeavingEvaluation(route.params);
  const showSendCard = () => {
    stay();
    carousel.current?.show(slides.length);
  };
  return (
    <View style={styles.page} testID="evaluation-questions-screen">
      <TRHeader title={title} headerLeft={<TRBackButton onPress={goBack} />} />
      <QuestionsCarousel
        ref={carousel}
        slides={state === EvaluationQuestionState.Pending ? [...slides, SEND_SLIDE] : slides}
        renderSlide={renderSlide}
        testID="evaluation-questions-screen-swiper"
      />
      <LeaveDialog show={isAsking} onCancel={stay} onDontSubmit={leaveUnsent} onSubmit={showSendCard} />
    </View>
  );
}

function SendCard({ evaluationId, onPress }: { evaluationId: number; onPress: () => void }) {
  const [countSelector] = useState(nbAnsweredQuestionsGenerator);
  const count = useSelector((state: RootState) => countSelector(state, { evaluationId }));
  return <TRQuestionValidation {...count} isLoading={useLocalFlag(FLAGS.POST_EVALUATION_LOADING)} onPress={onPress} />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: defaultColors.foundations.white } });
