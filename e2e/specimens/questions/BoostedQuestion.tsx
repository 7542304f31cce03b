/*
 * Shows a question with the usual views, but with answers kept in the component and not in the
 * store. On each render it makes a copy of the app's state in which the answers are replaced by
 * its own, and lets the usual selectors read from that copy. A table picks view and selector by
 * the type of the question. When a view stores an answer, it lands in the local record, and the
 * next render passes it back through the same path.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { lateView } from '@/components/questions/lateView';
import { QuestionType, STATE_CORRECTED, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { getInitialAnswer } from '@/modules/questions/initialAnswers';
import { mChoicesAnswerGenerator } from '@/modules/questions/selectors/choices';
import { imageHotSpotContentGenerator, imageHotSpotMarkersGenerator } from '@/modules/questions/selectors/hotSpots';
import { dDropAnswerGenerator } from '@/modules/questions/selectors/pairs';
import type { ShownQuestion } from '@/modules/questions/selectors/shown';
import { dragWordsAnswerGenerator, fillBlanksAnswerGenerator } from '@/modules/questions/selectors/words';
import type { AnswerValue, QuestionType as Kind } from '@/modules/questions/types';
import type { Orientation } from '@/platform/orientation/ScreenOrientation';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Choice } from '@/playground/Choice';
import type { RootState } from '@/store/current';
import { Card } from './QuestionCard';

/**
 * The views are made once, outside the components. Made during a render, they would be new
 * component types each time, and React would mount them again and lose their state.
 */
const DDropQuestion = lateView((views) => views.TRQuestionsDDropQuestion);
const DragWordsQuestion = lateView((views) => views.TRQuestionsDragWordsQuestion);
const FillBlanksQuestion = lateView((views) => views.TRQuestionsFillBlanksQuestion);
const ImageHotSpotQuestion = lateView((views) => views.TRQuestionsImageHotSpotQuestion);
const MChoicesQuestion = lateView((views) => views.TRQuestionsMChoicesQuestion);
const RWrongQuestion = lateView((views) => views.TRQuestionsRWrongQuestion);

/**
 * One selector for each use, made once for the module, so whatever it keeps between calls outlasts
 * a render.
 */
const readPairs = dDropAnswerGenerator();
const readWords = dragWordsAnswerGenerator();
const readTexts = fillBlanksAnswerGenerator();
const readPicture = imageHotSpotContentGenerator();
const readMarkers = imageHotSpotMarkersGenerator();
const readChecks = mChoicesAnswerGenerator();

interface BoostProps extends ShownQuestion {
  showQuizCorrection: boolean;
  screenOrientation: Orientation;
  isBoost: true;
  storeAnswer: (stepId: number, answerId: number, value: AnswerValue) => void;
}

/** The state has the boost's answers. */
const VIEWS: { [Type in Kind]?: (props: BoostProps, state: RootState, answer?: AnswerValue) => ReactNode } = {
  // The props serve twice: as props of the view and as the question the selector looks for. The
  // selector's result is spread last and wins over props of the same name.
  [QuestionType.DragAndDrop]: (props, state) => <DDropQuestion {...props} {...readPairs(state, props)} />,
  [QuestionType.DragTheWords]: (props, state) => <DragWordsQuestion {...props} {...readWords(state, props)} />,
  [QuestionType.FillInTheBlanks]: (props, state) => <FillBlanksQuestion {...props} {...readTexts(state, props)} />,
  // Here the content is replaced too, by what the picture selector makes of it.
  [QuestionType.ImageHotSpot]: (props, state) => (
    <ImageHotSpotQuestion {...props} {...readMarkers(state, props)} content={readPicture(state, props)} />
  ),
  [QuestionType.MultipleChoice]: (props, state) => <MChoicesQuestion {...props} {...readChecks(state, props)} />,
  // What was chosen is part of the question, and can still be changed.
  [QuestionType.YesNo]: (props, _, answer) =>
    props.stepState === STATE_IN_PROGRESS && answer ? (
      <RWrongQuestion
        {...props}
        content={{ ...props.content, responseuser: String(answer) }}
        stepState={STATE_CORRECTED}
      />
    ) : (
      <RWrongQuestion {...props} />
    ),
};

/** As a boost shows it: with answers of its own, in a view that stays for the next question of the same kind. */
export function BoostedQuestion({
  content,
  ...props
}: Pick<BoostProps, 'content' | 'stepState' | 'showQuizCorrection'>) {
  // Kept by question id, so both versions of the question have their own answer and find it again
  // when they come back.
  const [answers, setAnswers] = useState<Record<number, AnswerValue>>({});
  const [isSecond, setSecond] = useState(false);
  const screenOrientation = useScreenOrientation();
  // The whole state is taken because the selectors expect one. The price is a new render at each
  // change of the store.
  const appState = useSelector((state: RootState) => state);

  const { idStep, questionType, question } = content;
  // The second version needs an id that differs from the first, or it would take over its answer:
  // 3 becomes 103.
  const id = content.questionanswerId + (isSecond ? 100 : 0);
  const shown = isSecond ? { ...content, questionanswerId: id, question: `<p>Once more:</p>${question}` } : content;
  // With ?? an answer such as an empty text or false still counts. Only a missing one gives way to
  // the initial answer.
  const value = answers[id] ?? getInitialAnswer(questionType, content);
  // Replaces all answers with this single one, under the ids the selectors look up. The other
  // parts are shared with the real state, which isn't changed.
  const state = { ...appState, quizz_answers: { [idStep]: { [id]: { value } } } };
  const boost: BoostProps = {
    ...props,
    content: shown,
    type: 'quiz',
    isBoost: true,
    screenOrientation,
    // The step is ignored, since there is only one here. Adding to the former record keeps both
    // answers if two arrive before the next render.
    storeAnswer: (_, answerId, answer) => setAnswers((former) => ({ ...former, [answerId]: answer })),
  };
  // The view gets answers[id] and not the value with its fallback, because the yes/no entry has to
  // tell "not chosen yet" from an answer. The card has no key, so "Next question" changes the
  // props of the mounted view and doesn't mount a new one.
  return (
    <>
      <Card>{VIEWS[questionType]?.(boost, state, answers[id])}</Card>
      <View style={styles.row}>
        <Choice role="button" label="Next question" onPress={() => setSecond(!isSecond)} />
        <TRStyledText type="s" testID="boost-answer">
          {JSON.stringify(answers[id])}
        </TRStyledText>
      </View>
    </>
  );
}

const styles = StyleSheet.create({ row: { gap: 8, paddingTop: 8 } });
