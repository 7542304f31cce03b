import { StyleSheet, View } from 'react-native';
import { MarkedRow } from '@/components/fields/MarkedRow/MarkedRow';
import { TRCheckbox } from '@/components/fields/TRCheckbox/TRCheckbox';
import { TRRadioButton } from '@/components/fields/TRRadioButton/TRRadioButton';
import { TRHtmlRenderer } from '@/components/richText/html/TRHtmlRenderer';
import { t } from '@/i18n/i18n';
import { STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { getChoiceState, type QuestionCorrectionState } from '@/modules/questions/corrections';
import { isSent } from '@/modules/questions/isSent';
import type { MChoicesAnswer, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { Spacing } from '@/theme/Spacing';
import { shuffle } from '@/utils/lists';
import { CHOICE_STYLE, ChoiceList } from '../ChoiceList/ChoiceList';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';
import { speakChoice, speakMark } from '../spokenMarks';
import type { StoreAnswer } from '../types';

interface TRQuestionsMChoicesQuestionProps {
  content: QuestionRecord;
  stepState: QuestionState;
  allowMultipleChoices: boolean;
  /** What the learner has chosen. */
  checks: MChoicesAnswer;
  /** What is expected. */
  correctChecks?: MChoicesAnswer;
  storeAnswer: StoreAnswer<MChoicesAnswer>;
  isSwiping?: boolean;
  showQuizCorrection?: boolean;
  isBoost?: boolean;
  testID?: string;
}

const { contextual, foundations, grey, pills, default: shades } = defaultColors;

const NEUTRAL = { color: shades.blue.secondary900 };
const COLORS: { [State in QuestionCorrectionState]?: typeof NEUTRAL } = {
  right: { color: contextual.quizGoodAnswer },
  wrong: { color: pills.finished },
  correction: { color: foundations.white },
};

const orders = new Map<string, string[]>();

/** A random order that the question keeps, also while nobody sees it. */
function getOrder({ questionId }: QuestionRecord, ids: string[]): string[] {
  const key = [questionId, ...ids].join();
  const order = orders.get(key) ?? shuffle(ids);
  orders.set(key, order);
  return order;
}

/** Where only one choice can be taken, it takes the place of the former one. */
const toggle = (checks: MChoicesAnswer, pressed: string, allowMultipleChoices: boolean): MChoicesAnswer =>
  Object.fromEntries(
    Object.entries(checks).map(([id, isChecked]) => [
      id,
      id === pressed ? !isChecked : allowMultipleChoices && isChecked,
    ]),
  );

/** One or several choices of a list. */
export function TRQuestionsMChoicesQuestion({
  content,
  stepState,
  allowMultipleChoices,
  checks,
  correctChecks = {},
  storeAnswer,
  isSwiping = false,
  showQuizCorrection = true,
  isBoost = false,
  testID,
}: TRQuestionsMChoicesQuestionProps) {
  const { choices, randomizeAnswers } = content;
  const isResult = isSent(stepState);
  const ids = Object.keys(choices ?? {}).filter((id) => isResult || choices?.[id]?.choice);
  const isRandom = !isResult && randomizeAnswers === 1;
  const Mark = allowMultipleChoices ? TRCheckbox : TRRadioButton;

  const drawChoice = (id: string, index: number) => {
    const html = choices?.[id]?.choice;
    const isChecked = checks[id] === true;
    const state = getChoiceState(isChecked, correctChecks[id] === true, { stepState, showQuizCorrection });
    const style = COLORS[state] ?? NEUTRAL;
    return (
      <MarkedRow
        key={id}
        role={allowMultipleChoices ? 'checkbox' : 'radio'}
        label={speakMark(speakChoice(html, index), state)}
        mark={
          <Mark
            size={Metrics.GRIDx3 + 2}
            selected={isChecked}
            selectedColor={style.color}
            color={isResult ? style.color : grey.light}
          />
        }
        isSelected={isChecked}
        disabled={stepState !== STATE_IN_PROGRESS || isSwiping}
        onPress={() => storeAnswer(content.idStep, content.questionanswerId, toggle(checks, id, allowMultipleChoices))}
        style={[styles.choice, state === 'correction' && styles.expected]}
        testID="multiplechoice_question_item"
      >
        <View style={[styles.label, (state === 'right' || state === 'correction') && styles.right]}>
          <TRHtmlRenderer
            html={html}
            baseFontStyle={style}
            useBaseFontTextBold={isResult || (isChecked && stepState === STATE_IN_PROGRESS)}
          />
        </View>
      </MarkedRow>
    );
  };

  return (
    <QuestionFrame
      content={content}
      instructions={t(allowMultipleChoices ? 'mchoices_multiple_instructions' : 'mchoices_single_instructions')}
      stepState={stepState}
      isBoost={isBoost}
      explainsAnswers
      testID={testID}
    >
      <ChoiceList
        role={allowMultipleChoices ? 'group' : 'radiogroup'}
        style={styles.choices}
        testID="multiplechoice_question_container"
      >
        {(isRandom ? getOrder(content, ids) : ids).map(drawChoice)}
      </ChoiceList>
    </QuestionFrame>
  );
}

const LABEL_MARGIN = 15;

const styles = StyleSheet.create({
  choices: { borderRadius: Spacing.BORDER_RADIUS + 4, marginVertical: Spacing.BIGGER_PADDING - Metrics.GRIDx3 },
  choice: { ...CHOICE_STYLE, gap: LABEL_MARGIN, paddingVertical: Metrics.GRIDx3 + 1 },
  expected: { backgroundColor: contextual.quizGoodAnswer },
  label: { flex: 1, marginEnd: LABEL_MARGIN },
  right: highContrast.hiddenEdge,
});
