import { createSelector } from '@reduxjs/toolkit';
import { QuestionStatus, QuestionType, STATE_CORRECTED, STATE_CORRECTION, STATE_IN_PROGRESS } from '../constants';
import { getInitialAnswer } from '../initialAnswers';
import { isSent } from '../isSent';
import type { DragWordsAnswer, QuestionRecord, QuestionState, WordSlot } from '../types';
import { answerGenerator } from './answers';
import { contentOf, stateOf } from './shown';

const toSlots = (type: WordSlot['type'], words: (string | string[] | null)[]): DragWordsAnswer =>
  words.map((word, index) => ({ data: String(word ?? ''), type, index }));

function getSubmittedSlots(question: QuestionRecord): DragWordsAnswer {
  if (question.answersArr) return toSlots('answer', question.answersArr);
  const slots = getInitialAnswer(QuestionType.DragTheWords, question) ?? [];
  return slots.filter(({ type }) => type === 'answer');
}

function getSlots(answer: DragWordsAnswer, question: QuestionRecord, stepState: QuestionState): DragWordsAnswer {
  if (stepState === STATE_IN_PROGRESS) return answer;
  if (stepState === STATE_CORRECTED) return getSubmittedSlots(question);
  return stepState === STATE_CORRECTION ? toSlots('tags', question.correctAnswers ?? []) : [];
}

const NO_SLOTS: DragWordsAnswer = [];

/** The words of a text: the learner's, or the expected ones in the correction. */
export const dragWordsAnswerGenerator = () =>
  createSelector(answerGenerator<'dragthewords'>(), contentOf, stateOf, (answer = NO_SLOTS, content, stepState) => ({
    field: getSlots(answer, content, stepState),
    firstEmptyFieldIndex: stepState === STATE_IN_PROGRESS ? answer.findIndex(({ data }) => data === '') : -1,
    isRight: content.status === QuestionStatus.Success,
  }));

/** The texts that were typed into the blanks, and for each of them 1 when it is right. */
export const fillBlanksAnswerGenerator = () =>
  createSelector(contentOf, stateOf, ({ answersArr, answerTally }, stepState) => {
    if (!isSent(stepState)) return { answers: [], correctAnswers: [] };
    return { answers: answersArr || [], correctAnswers: answerTally || [] };
  });
