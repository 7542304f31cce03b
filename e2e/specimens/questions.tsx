/*
 * Shows the demo questions one at a time, with choices for the question, its state and a mode. An
 * effect puts the quizzes and their first answers into the store, while the content of the card is
 * worked out here from the chosen step, state and number. Answers given in a plain or long
 * question are read back from the store and written below the card. "Run" replaces the card by a
 * pager of many questions, and "Boost" by a view that keeps its own answers.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useQuestionCardWidth } from '@/components/hooks/useMediaWidth';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { QuestionTipDialog } from '@/components/questions/QuestionTipDialog/QuestionTipDialog';
import { setInitialAnswers } from '@/modules/questions/actions';
import {
  answeredQuestionsStatusSelector,
  answersSelector,
  formattedAnswersSelector,
} from '@/modules/questions/selectors/answers';
import { storeStep, withdrawAnswers } from '@/modules/steps/actions';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import type { RootState } from '@/store/current';
import { QUESTIONS, QUIZ_ID } from '../../server/scenarios/standard/questions';
import { BoostedQuestion } from './questions/BoostedQuestion';
import { QuestionCard } from './questions/QuestionCard';
import { QuestionRun } from './questions/QuestionRun';
import {
  DISPLAY_NAMES,
  DISPLAYS,
  type DisplayName,
  formatQuiz,
  getQuestions,
  LONG_QUIZ_ID,
  QUIZ_IDS,
  RUN_ID,
} from './questions/quizzes';

/** Beside the plain questions. */
const MODES = ['Long texts', 'Run', 'Boost'] as const;

type Mode = (typeof MODES)[number];

const STEPS: { [Name in Mode]?: number } = { 'Long texts': LONG_QUIZ_ID, Run: RUN_ID };

/** Header and circles of the page, and its margins. */
const AROUND_CARD = 164;

/** All kinds of questions, as the page of questions shows them. */
function Questions() {
  const store = useStore<RootState>();
  // Counts from 1 as the labels do, so lists are read at number - 1.
  const [number, setNumber] = useState(1);
  const [displayName, setDisplayName] = useState<DisplayName>('Answering');
  const [mode, setMode] = useState<Mode>();
  // Part of the keys below: a higher number mounts the shown question afresh. The plain card also
  // has step, question and state in its key, whereas the boost has only this one and so stays
  // mounted when another question is chosen.
  const [run, setRun] = useState(0);
  const width = useQuestionCardWidth();
  const { screenHeight } = useScreenDimensions();
  // A screen 800 high leaves 636 for the card.
  const height = screenHeight - AROUND_CARD;

  // No mode and "Boost" have no step of their own and fall back to the plain quiz. "Long texts"
  // and "Run" find theirs in STEPS.
  const stepId = (mode && STEPS[mode]) ?? QUIZ_ID;
  const display = DISPLAYS[displayName];
  // The reader of the display is left out, since getQuestions has already applied it to the
  // content.
  const look = { stepState: display.stepState, showQuizCorrection: display.showQuizCorrection };
  const content = getQuestions(stepId, display)[number - 1];

  useEffect(() => {
    // Each step is stored before its first answers are set, as that action is given nothing but
    // the id. Answers that exist already are kept, so opening the story again doesn't wipe them.
    // The state is read straight from the store, which keeps the effect from running after each
    // answer.
    for (const id of QUIZ_IDS) {
      store.dispatch(storeStep(id, { prev: null, next: null }, formatQuiz(id)));
      if (!answersSelector(store.getState(), id)) store.dispatch(setInitialAnswers(id));
    }
  }, [store]);

  // Old answers are withdrawn before new ones are set. The run is raised in the callback and not
  // beside the dispatch, so the views are mounted anew only when the action reports back.
  const startAnew = () => {
    store.dispatch(withdrawAnswers(stepId));
    store.dispatch(setInitialAnswers(stepId, () => setRun(run + 1)));
  };

  return (
    <>
      <View role="radiogroup" aria-label="Question" style={styles.choices}>
        {QUESTIONS.map(({ fresh }, index) => (
          <Choice
            key={fresh.questionanswerId}
            label={`Question ${index + 1}`}
            isChosen={number === index + 1}
            onPress={() => setNumber(index + 1)}
          />
        ))}
      </View>
      <View role="radiogroup" aria-label="State" style={styles.choices}>
        {DISPLAY_NAMES.map((name) => (
          <Choice key={name} label={name} isChosen={name === displayName} onPress={() => setDisplayName(name)} />
        ))}
      </View>
      <View style={styles.choices}>
        {MODES.map((name) => (
          <Choice
            key={name}
            label={name}
            isChosen={name === mode}
            onPress={() => setMode(name === mode ? undefined : name)}
          />
        ))}
        <Choice role="button" label="Start anew" onPress={startAnew} />
      </View>

      {mode === 'Run' && <QuestionRun key={run} height={height} />}
      {mode !== 'Run' && content && (
        <View style={[styles.card, { width, height }]}>
          {mode === 'Boost' ? (
            <BoostedQuestion key={run} content={content} {...look} />
          ) : (
            <QuestionCard key={`${stepId}-${number}-${displayName}-${run}`} content={content} {...look} />
          )}
        </View>
      )}
      {mode !== 'Run' && mode !== 'Boost' && <Kept stepId={stepId} number={number} />}
      <QuestionTipDialog />
    </>
  );
}

/** What the platform would be sent now. */
function Kept({ stepId, number }: { stepId: number; number: number }) {
  // Both lists are read at the same place as the shown question. Before the effect has stored the
  // step there may be no entry: then the record stays blank, and the status counts as "Not
  // answered".
  const sent = useSelector((state: RootState) => formattedAnswersSelector(state, stepId)[number - 1]);
  const status = useSelector((state: RootState) => answeredQuestionsStatusSelector(state, { stepId })[number - 1]);
  return (
    <View>
      <TRStyledText type="s" testID="question-record">
        {JSON.stringify(sent)}
      </TRStyledText>
      <TRStyledText type="sBold" testID="question-answered">
        {status?.isAnswered ? 'Answered' : 'Not answered'}
      </TRStyledText>
    </View>
  );
}

const group: StoryGroup = { name: 'Questions', variants: [{ name: 'questions', render: () => <Questions /> }] };

export default group;

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { alignSelf: 'center' },
});
