import { type ComponentType, useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { storeQuestionAnswer } from '@/modules/evaluations/actions';
import { EvaluationQuestionTypes } from '@/modules/evaluations/constants';
import {
  answerGenerator,
  openQuestionUserAnswerGenerator,
  pollChoicesGenerator,
  pollQuestionUserAnswerGenerator,
  questionContentGenerator,
  ratingQuestionUserAnswerGenerator,
} from '@/modules/evaluations/selectors';
import type { EvaluationAnswerValue, EvaluationState } from '@/modules/evaluations/types';
import type { RootState } from '@/store/current';

export interface EvaluationQuestionProps {
  evaluationId: number;
  /** Of the question, and its place among the others. */
  id: number;
  position: number;
  type: string;
  stepState: EvaluationState;
  isMandatory: boolean;
}

const RatingQuestion = lateView((views) => views.RatingQuestion);
const PollQuestion = lateView((views) => views.PollQuestion);
const OpenQQuestion = lateView((views) => views.OpenQQuestion);

/** Reads with a selector of its own. */
function useOwn<Result>(
  generator: () => (state: RootState, question: EvaluationQuestionProps) => Result,
  question: EvaluationQuestionProps,
): Result {
  const [selector] = useState(generator);
  return useSelector((state: RootState) => selector(state, question));
}

function useStoreAnswer({ evaluationId, id }: EvaluationQuestionProps) {
  const dispatch = useDispatch();
  return useCallback(
    (answer: EvaluationAnswerValue) => void dispatch(storeQuestionAnswer(evaluationId, id, answer)),
    [dispatch, evaluationId, id],
  );
}

function Rating(props: EvaluationQuestionProps) {
  const { stepState, isMandatory } = props;
  return (
    <RatingQuestion
      stepState={stepState}
      isMandatory={isMandatory}
      content={useOwn(questionContentGenerator, props)}
      starsCount={Number(useOwn(answerGenerator, props))}
      results={useOwn(ratingQuestionUserAnswerGenerator, props)}
      storeAnswer={useStoreAnswer(props)}
    />
  );
}

function Poll(props: EvaluationQuestionProps) {
  const { stepState, isMandatory } = props;
  return (
    <PollQuestion
      stepState={stepState}
      isMandatory={isMandatory}
      content={useOwn(questionContentGenerator, props)}
      answer={useOwn(answerGenerator, props)}
      choices={useOwn(pollChoicesGenerator, props)}
      userAnswer={useOwn(pollQuestionUserAnswerGenerator, props)}
      storeAnswer={useStoreAnswer(props)}
    />
  );
}

function OpenQuestion(props: EvaluationQuestionProps) {
  const { stepState, isMandatory } = props;
  return (
    <OpenQQuestion
      stepState={stepState}
      isMandatory={isMandatory}
      content={useOwn(questionContentGenerator, props)}
      answer={String(useOwn(answerGenerator, props) ?? '')}
      userAnswer={useOwn(openQuestionUserAnswerGenerator, props)}
      storeAnswer={useStoreAnswer(props)}
    />
  );
}

/** A new kind of question is a line here. */
export const questionsByType: Partial<Record<string, ComponentType<EvaluationQuestionProps>>> = {
  [EvaluationQuestionTypes.Evaluation]: Rating,
  [EvaluationQuestionTypes.Survey]: Poll,
  [EvaluationQuestionTypes.Openchoice]: OpenQuestion,
};
