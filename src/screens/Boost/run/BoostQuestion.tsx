import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { UnknownQuestion } from '@/components/questions/QuestionCard/QuestionCard';
import { storeBoostAnswer } from '@/modules/boost/actions';
import { findExpectedChoices, showAreas, showPairs, showTexts, showWords } from '@/modules/boost/corrections';
import { currentAnswerSelector } from '@/modules/boost/selectors';
import { QuestionType, STATE_CORRECTED, STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { getInitialAnswer } from '@/modules/questions/initialAnswers';
import type { AnswerValue, AnswerValues, QuestionRecord, QuestionType as Type } from '@/modules/questions/types';
import { getValue } from '@/modules/questions/values';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { getOwn } from '@/utils/records';
import { useRunSelector } from './useRunSelector';

const DDropQuestion = lateView((views) => views.TRQuestionsDDropQuestion);
const DragWordsQuestion = lateView((views) => views.TRQuestionsDragWordsQuestion);
const FillBlanksQuestion = lateView((views) => views.TRQuestionsFillBlanksQuestion);
const ImageHotSpotQuestion = lateView((views) => views.TRQuestionsImageHotSpotQuestion);
const MChoicesQuestion = lateView((views) => views.TRQuestionsMChoicesQuestion);
const RWrongQuestion = lateView((views) => views.TRQuestionsRWrongQuestion);

interface ViewProps {
  content: QuestionRecord;
  stepState: typeof STATE_IN_PROGRESS | typeof STATE_CORRECTION;
  showQuizCorrection: boolean;
  screenOrientation: Orientation;
  isBoost: true;
  storeAnswer: (stepId: number, answerId: number, value: AnswerValue) => void;
  testID: string;
}

type View<Kind extends Type> = (props: ViewProps, answer?: AnswerValues[Kind]) => ReactNode;

/** The views of quizzes, with the boost's own answers and corrections. */
const VIEWS: { [Kind in Type]?: View<Kind> } = {
  [QuestionType.YesNo]: (props, answer) => (
    <RWrongQuestion
      {...props}
      content={{ ...props.content, responseuser: answer }}
      // What was chosen is part of the question, and can still be changed.
      stepState={answer && !props.showQuizCorrection ? STATE_CORRECTED : props.stepState}
    />
  ),
  [QuestionType.MultipleChoice]: (props, checks) => (
    <MChoicesQuestion
      {...props}
      checks={checks ?? getInitialAnswer(QuestionType.MultipleChoice, props.content) ?? {}}
      correctChecks={findExpectedChoices(props.content)}
      allowMultipleChoices={Boolean(props.content.multiplechoices)}
    />
  ),
  [QuestionType.DragTheWords]: (props, slots) => (
    <DragWordsQuestion {...props} {...showWords(props.content, slots, props.showQuizCorrection)} />
  ),
  [QuestionType.FillInTheBlanks]: (props, texts) => (
    <FillBlanksQuestion {...props} {...showTexts(props.content, texts)} typedTexts={texts} />
  ),
  [QuestionType.ImageHotSpot]: (props, markers) => (
    <ImageHotSpotQuestion
      {...props}
      {...(props.showQuizCorrection && markers ? showAreas(props.content, markers) : { markers })}
    />
  ),
  [QuestionType.DragAndDrop]: (props, answer) => (
    <DDropQuestion
      {...props}
      {...(props.showQuizCorrection && answer ? showPairs(props.content, answer) : { answer })}
    />
  ),
};

const drawView = <Kind extends Type>(kind: Kind, props: ViewProps, value: AnswerValue | undefined): ReactNode =>
  getOwn(VIEWS, kind)?.(props, getValue<Kind>({ value })) ?? <UnknownQuestion />;

/** The question of the moment, to be answered or with its correction. */
export function BoostQuestion({ question }: { question: QuestionRecord }) {
  const dispatch = useDispatch();
  const { responseuser, state } = useRunSelector(currentAnswerSelector) ?? {};
  const screenOrientation = useScreenOrientation();
  const isJudged = state !== undefined;
  const props: ViewProps = {
    content: question,
    stepState: isJudged ? STATE_CORRECTION : STATE_IN_PROGRESS,
    showQuizCorrection: isJudged,
    screenOrientation,
    isBoost: true,
    storeAnswer: (stepId, answerId, value) => dispatch(storeBoostAnswer(stepId, answerId, value)),
    testID: `boost_question_${question.questionType}_component`,
  };
  return drawView(question.questionType, props, responseuser);
}
