import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { TRStyledText } from '@/components/basics/TRStyledText/TRStyledText';
import { useQuestionCardWidth } from '@/components/hooks/useMediaWidth';
import { useScreenDimensions } from '@/components/hooks/useScreenDimensions';
import { QuestionTipDialog } from '@/components/questions/QuestionTipDialog/QuestionTipDialog';
import { TREmptyContent } from '@/components/status/TREmptyContent/TREmptyContent';
import { t } from '@/i18n/i18n';
import { storeInitialAnswers } from '@/modules/questions/actions';
import { STATE_CORRECTED, STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { buildInitialAnswers } from '@/modules/questions/initialAnswers';
import {
  answeredQuestionsStatusSelector,
  answersSelector,
  formattedAnswersSelector,
} from '@/modules/questions/selectors/answers';
import type { Pair, PairItem, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { storeStep } from '@/modules/steps/actions';
import { formatStepContent } from '@/modules/steps/formatters/content';
import { getOriginalQuestions } from '@/modules/steps/readers';
import { useScreenOrientation } from '@/platform/orientation/useScreenOrientation';
import { Choice } from '@/playground/Choice';
import type { StoryGroup } from '@/playground/types';
import { questionContainersByType } from '@/screens/Questions/questionContainersByType';
import type { RootState } from '@/store/current';
import { defaultColors } from '@/theme/colors';
import { Spacing } from '@/theme/Spacing';
import { QUESTIONS, QUIZ_ID } from '../../server/scenarios/standard/questions';

type Demo = (typeof QUESTIONS)[number];

interface Display {
  stepState: QuestionState;
  showQuizCorrection: boolean;
  /** What an answer has added to the question. */
  readAnswer: (demo: Demo) => Partial<QuestionRecord> | undefined;
}

/** What was sent is wrong where somebody can be wrong. */
const readWrong = ({ right, wrong }: Demo) => wrong ?? right;

const DISPLAYS = {
  Answering: { stepState: STATE_IN_PROGRESS, showQuizCorrection: false, readAnswer: () => undefined },
  Sent: { stepState: STATE_CORRECTED, showQuizCorrection: false, readAnswer: readWrong },
  Right: { stepState: STATE_CORRECTION, showQuizCorrection: true, readAnswer: ({ right }) => right },
  Wrong: { stepState: STATE_CORRECTION, showQuizCorrection: true, readAnswer: readWrong },
} satisfies Record<string, Display>;

/** The same questions with texts that are longer than the card. */
const LONG_QUIZ_ID = QUIZ_ID + 1;

type DisplayName = keyof typeof DISPLAYS;

const DISPLAY_NAMES: DisplayName[] = ['Answering', 'Sent', 'Right', 'Wrong'];

/** Header and circles of the page, and its margins. */
const AROUND_CARD = 164;

const PICTURES = ['safety', 'tools', 'world', 'team', 'talk', 'numbers'];
const toPicture = (name: string): string => `/pictures/acme/course-${name}.png`;

const SENTENCE =
  'Whoever <strong>helps first</strong> looks around, thinks of the <em>own safety</em>, calls for others and stays. ';
/** 200 words. */
const LONG_STATEMENT = `<p>${SENTENCE.repeat(7)}</p><p><img src="${toPicture('first-aid')}" alt="A first-aid kit"></p><p>${SENTENCE.repeat(6)}Then help comes very soon.</p>`;
const LONG_CHOICE = ', which everybody in the team has to find at once, also at night';

const toPictureCard = ({ text }: PairItem): PairItem => {
  const place = ['Burn', 'Cut', 'Sprain', 'Plaster', 'Cool water', 'Ice pack'].indexOf(text ?? '');
  return { img: toPicture(PICTURES[place] ?? 'safety'), text: '' };
};

const toPicturePairs = (pairs: Pair[] | undefined) => pairs?.map((pair) => pair.map(toPictureCard));

/** More than fits: all of it has to be reached. */
function lengthen(question: QuestionRecord): QuestionRecord {
  const { response, choices, questionBits } = question;
  return {
    ...question,
    idStep: LONG_QUIZ_ID,
    question: LONG_STATEMENT,
    questionBits: questionBits?.map((piece) => `${SENTENCE.repeat(3)}${piece}`),
    choices:
      choices &&
      Object.fromEntries(
        Object.entries(choices).map(([id, choice]) => [id, { ...choice, choice: choice.choice + LONG_CHOICE }]),
      ),
    response:
      typeof response === 'object' && response
        ? { top: response.top?.map(toPictureCard), bottom: response.bottom?.map(toPictureCard) }
        : response,
    userAnswers: toPicturePairs(question.userAnswers),
    originalResponse: toPicturePairs(question.originalResponse),
  };
}

const QUIZZES = { [QUIZ_ID]: (question: QuestionRecord) => question, [LONG_QUIZ_ID]: lengthen };

/** As a step comes from the platform. */
const formatQuiz = (stepId: number, { readAnswer }: Display) =>
  formatStepContent(
    'quiz',
    {
      questions: QUESTIONS.map((demo) => ({ ...demo.fresh, ...readAnswer(demo) })).map(
        QUIZZES[stepId] ?? QUIZZES[QUIZ_ID],
      ),
      correction: false,
    },
    { stepId, stepWidget: 'quiz' },
  );

const getQuestions = (stepId: number, display: Display) => getOriginalQuestions(formatQuiz(stepId, display)) ?? [];

const begin = (stepId: number) =>
  storeInitialAnswers(stepId, buildInitialAnswers(getQuestions(stepId, DISPLAYS.Answering)));

/** All kinds of questions, as the page of questions shows them. */
function Questions() {
  const store = useStore<RootState>();
  const [number, setNumber] = useState(1);
  const [displayName, setDisplayName] = useState<DisplayName>('Answering');
  const [isLong, setLong] = useState(false);
  const [run, setRun] = useState(0);
  const width = useQuestionCardWidth();
  const { screenHeight } = useScreenDimensions();
  const screenOrientation = useScreenOrientation();

  const stepId = isLong ? LONG_QUIZ_ID : QUIZ_ID;
  const display = DISPLAYS[displayName];
  const content = getQuestions(stepId, display)[number - 1];

  useEffect(() => {
    for (const id of [QUIZ_ID, LONG_QUIZ_ID]) {
      store.dispatch(storeStep(id, { prev: null, next: null }, formatQuiz(id, DISPLAYS.Answering)));
      if (!answersSelector(store.getState(), id)) store.dispatch(begin(id));
    }
  }, [store]);

  const Container = content && questionContainersByType[content.questionType];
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
        <Choice label="Long texts" isChosen={isLong} onPress={() => setLong(!isLong)} />
        <Choice
          role="button"
          label="Start anew"
          onPress={() => {
            store.dispatch(begin(stepId));
            setRun(run + 1);
          }}
        />
      </View>

      <View style={[styles.card, { width, height: screenHeight - AROUND_CARD }]} testID="question-card">
        <ScrollView contentContainerStyle={styles.content}>
          {Container ? (
            <Container
              key={`${stepId}-${number}-${displayName}-${run}`}
              content={content}
              stepState={display.stepState}
              showQuizCorrection={display.showQuizCorrection}
              type="quiz"
              stepId={stepId}
              trainingId={1}
              isSwiping={false}
              screenOrientation={screenOrientation}
              testID="right-and-wrong-question"
            />
          ) : (
            <TREmptyContent text={t('question_type_not_supported')} iconName="fa-solid fa-face-frown" />
          )}
        </ScrollView>
      </View>
      <Kept stepId={stepId} number={number} />
      <QuestionTipDialog />
    </>
  );
}

/** What the platform would be sent now. */
function Kept({ stepId, number }: { stepId: number; number: number }) {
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
  card: {
    alignSelf: 'center',
    borderWidth: 1,
    borderColor: defaultColors.foundations.outlineCards,
    borderRadius: Spacing.BORDER_RADIUS,
    backgroundColor: defaultColors.foundations.white,
  },
  content: { flexGrow: 1 },
});
