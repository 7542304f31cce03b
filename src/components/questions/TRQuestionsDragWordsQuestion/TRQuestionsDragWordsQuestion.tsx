import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TRTouchableOpacity } from '@/components/basics/TRTouchableOpacity/TRTouchableOpacity';
import { t } from '@/i18n/i18n';
import { STATE_CORRECTION, STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { getWordBlank, type QuestionCorrectionState } from '@/modules/questions/corrections';
import type { DragWordsAnswer, QuestionRecord, QuestionState } from '@/modules/questions/types';
import { device } from '@/platform/device';
import { highContrast } from '@/platform/highContrast';
import { defaultColors } from '@/theme/colors';
import { Metrics } from '@/theme/Metrics';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { QuestionFrame } from '../QuestionFrame/QuestionFrame';
import { speakMark } from '../spokenMarks';
import { AnswerPill, DARK, type PillLook, RIGHT, WRONG } from '../TextWithBlanks/AnswerPill';
import { CorrectedText } from '../TextWithBlanks/CorrectedText';
import { TextWithBlanks } from '../TextWithBlanks/TextWithBlanks';
import type { StoreAnswer } from '../types';
import { useNextFocus } from '../useNextFocus';

interface TRQuestionsDragWordsQuestionProps {
  content: QuestionRecord;
  /** The words in the blanks, and behind them those that are left. */
  field: DragWordsAnswer;
  stepState: QuestionState;
  storeAnswer: StoreAnswer<DragWordsAnswer>;
  showQuizCorrection?: boolean;
  /** The blank that takes the next word. */
  firstEmptyFieldIndex?: number;
  /** Then the expected words are not repeated. */
  isRight?: boolean;
  isBoost?: boolean;
  testID?: string;
}

const { contextual, foundations, grey, default: shades } = defaultColors;

const BLANK: PillLook = {
  fill: foundations.background,
  color: shades.blue.secondary900,
  borderColor: grey.light,
};
const NEXT_BLANK: PillLook = { ...BLANK, borderColor: foundations.miscellaneous.clickableMention };

const LOOKS: { [State in QuestionCorrectionState]?: PillLook } = {
  right: RIGHT,
  wrong: WRONG,
  no_answer: WRONG,
  correction: { ...RIGHT, fill: foundations.white, color: contextual.quizGoodAnswer },
};

/** In the correction each blank has a mark. */
function toMark(state: QuestionCorrectionState, isExpected: boolean): QuestionCorrectionState {
  if (state !== 'wrong' && state !== 'no_answer') return 'right';
  return isExpected ? 'correction' : state;
}

const swap = (slots: DragWordsAnswer, from: number, to: number): DragWordsAnswer =>
  slots.map((slot, index) => ({
    ...slot,
    ...(index === from && slots[to]),
    ...(index === to && slots[from]),
    index,
  }));

const read = HtmlHelper.stripHtmlTags;

/** Words that are to be put into a text. Each press moves one: into the first empty blank, or back. */
export function TRQuestionsDragWordsQuestion({
  content,
  field,
  stepState,
  storeAnswer,
  showQuizCorrection = false,
  firstEmptyFieldIndex = field.findIndex(({ data }) => !data),
  isRight = false,
  isBoost = false,
  testID,
}: TRQuestionsDragWordsQuestionProps) {
  const { idStep, questionanswerId, questionBits: pieces = [] } = content;
  const isAnswering = stepState === STATE_IN_PROGRESS;
  const isCorrection = stepState === STATE_CORRECTION;
  const nextFocus = useNextFocus();
  const nextWord = useRef<View>(null);
  const move = (from: number, to: number) => {
    nextFocus.current = nextWord;
    storeAnswer(idStep, questionanswerId, swap(field, from, to));
  };

  const drawSubmitted = (blank: number, isExpected: boolean) => {
    const { state, text } = getWordBlank(content, blank, { stepState, showQuizCorrection, field, isExpected });
    const mark = isCorrection ? toMark(state, isExpected) : 'neutral';
    return (
      <AnswerPill
        html={text}
        look={LOOKS[mark] ?? BLANK}
        isMarked={isCorrection}
        accessible
        role="img"
        aria-label={speakMark(read(text), mark)}
      />
    );
  };

  // There is one place more than blanks, and it is never shown.
  const canPlace = firstEmptyFieldIndex >= 0 && firstEmptyFieldIndex < pieces.length - 1;
  const pool = field.flatMap(({ data: word }, place) => (place >= pieces.length && word ? { word, place } : []));
  /** Of the first word that can be moved: one that is left, if there is room for it. */
  const nextPlace = canPlace && pool[0] ? pool[0].place : field.findIndex(({ data }) => data);

  const drawBlank = (blank: number, name: string) => {
    const word = field[blank]?.data ?? '';
    const isNext = blank === firstEmptyFieldIndex;
    return (
      <TRTouchableOpacity
        ref={blank === nextPlace ? nextWord : undefined}
        role="button"
        aria-label={word ? `${read(word)}, ${name}` : name}
        disabled={!word}
        // The last empty place behind the blanks.
        onPress={() => move(blank, field.map(({ data }) => data).lastIndexOf(''))}
        style={styles.place}
        testID="dragthewords_question_blank"
      >
        <AnswerPill
          html={word}
          look={isNext ? NEXT_BLANK : BLANK}
          style={[!word && styles.empty, isNext && highContrast.hiddenEdge]}
        />
      </TRTouchableOpacity>
    );
  };

  return (
    <QuestionFrame
      content={content}
      instructions={t('dragwords_instructions')}
      stepState={stepState}
      isBoost={isBoost}
      testID={testID}
    >
      <TextWithBlanks
        pieces={pieces}
        isPlain
        drawBlank={isAnswering ? drawBlank : (blank) => drawSubmitted(blank, false)}
      />
      {isCorrection && !isRight && (
        <CorrectedText>
          <TextWithBlanks pieces={pieces} isPlain drawBlank={(blank) => drawSubmitted(blank, true)} />
        </CorrectedText>
      )}
      {isAnswering && pieces.length > 0 && (
        <View style={styles.pool}>
          {pool.map(({ word, place }) => (
            <TRTouchableOpacity
              key={place}
              ref={place === nextPlace ? nextWord : undefined}
              role="button"
              aria-label={read(word)}
              disabled={!canPlace}
              onPress={() => move(place, firstEmptyFieldIndex)}
              style={styles.place}
              testID="dragthewords_question_item"
            >
              <AnswerPill html={word} look={DARK} />
            </TRTouchableOpacity>
          ))}
        </View>
      )}
    </QuestionFrame>
  );
}

const styles = StyleSheet.create({
  place: { maxWidth: '100%' },
  empty: device.isTablet() ? { width: 150, height: 46 } : { width: 100, height: 39.5 },
  pool: { flexDirection: 'row', flexWrap: 'wrap', gap: Metrics.GRIDx2 },
});
