import { createSelector } from '@reduxjs/toolkit';
import { isSent } from '../isSent';
import { contentOf, stateOf } from './shown';

/** The pairs that the learner has made, each with whether it is right. Nothing while they are being made. */
export const dDropAnswerGenerator = () =>
  createSelector(contentOf, stateOf, (content, stepState) => {
    if (!isSent(stepState)) return undefined;
    const { error, userAnswers = [], answerTally, originalResponse = [] } = content;
    if (error === true) return { response: userAnswers, answerTally: answerTally ?? [] };
    return { response: originalResponse, answerTally: originalResponse.map(() => true) };
  });
