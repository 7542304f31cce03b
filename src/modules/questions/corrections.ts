import { t } from '@/i18n/i18n';
import { STATE_CORRECTION, STATE_IN_PROGRESS } from './constants';
import { isSent } from './isSent';
import type { DragWordsAnswer, QuestionRecord, QuestionState } from './types';

/** What is to be shown of one choice, button or blank. */
export type QuestionCorrectionState =
  /** The answer is not marked: nobody expects it or has given it, or the correction stays hidden. */
  | 'neutral'
  | 'right'
  | 'wrong'
  /** Expected, and not given. */
  | 'correction'
  /** A blank that still waits for its word. */
  | 'empty'
  /** A blank that the learner has left empty. */
  | 'no_answer';

interface Display {
  stepState: QuestionState;
  showQuizCorrection: boolean;
}

function compare(isGiven: boolean, isExpected: boolean): QuestionCorrectionState {
  if (isGiven) return isExpected ? 'right' : 'wrong';
  return isExpected ? 'correction' : 'neutral';
}

/** Of a choice among several. */
export const getChoiceState = (
  isChecked: boolean,
  isExpected: boolean,
  { stepState, showQuizCorrection }: Display,
): QuestionCorrectionState => (showQuizCorrection && isSent(stepState) ? compare(isChecked, isExpected) : 'neutral');

export const getYesNoState = (
  value: 'yes' | 'no',
  { response, responseuser }: Pick<QuestionRecord, 'response' | 'responseuser'>,
  stepState: QuestionState,
): QuestionCorrectionState =>
  stepState === STATE_CORRECTION ? compare(value === responseuser, value === response) : 'neutral';

/** In a tally, which the platform sends as numbers or as texts. */
const isRightMark = (mark: number | string): boolean => Number(mark) === 1;

/** Of a blank with a text that was typed, by its line of the tally. */
export function getTextState(
  mark: number | string | undefined,
  { stepState, showQuizCorrection }: Display,
): QuestionCorrectionState {
  if (!showQuizCorrection || !isSent(stepState) || mark === undefined) return 'neutral';
  return isRightMark(mark) ? 'right' : 'wrong';
}

interface WordDisplay extends Display {
  /** The words that the page has for this display. */
  field: DragWordsAnswer;
  /** In the line that repeats the text with the expected words. */
  isExpected?: boolean;
}

/** A blank with a word that was chosen: its state, and what it reads. */
export function getWordBlank(
  { answersArr, answerTally, correctAnswers }: Pick<QuestionRecord, 'answersArr' | 'answerTally' | 'correctAnswers'>,
  blank: number,
  { stepState, showQuizCorrection, field, isExpected = false }: WordDisplay,
): { state: QuestionCorrectionState; text: string } {
  const word = field[blank]?.data ?? '';
  if (stepState === STATE_IN_PROGRESS) return { state: word ? 'neutral' : 'empty', text: word };

  const isCorrection = stepState === STATE_CORRECTION;
  const given = answersArr?.[blank];
  // In the correction the page's words are the expected ones.
  const text = (isCorrection && !isExpected ? given : word) || t('ddrop_missing');
  if (isCorrection ? !given : given === '') return { state: 'no_answer', text };
  if (!isCorrection || !showQuizCorrection) return { state: 'neutral', text };

  const mark = answerTally?.[blank];
  const isRight = mark === undefined ? given === correctAnswers?.[blank] : isRightMark(mark);
  return { state: isRight ? 'right' : 'wrong', text };
}
