import { createSelector } from '@reduxjs/toolkit';
import { STATE_CORRECTED, STATE_CORRECTION } from '../constants';
import { contentOf, stateOf } from './shown';

/** The pairs that the learner has made, each with whether it is right. Nothing while they are being made. */
export const dDropAnswerGenerator = () =>
  createSelector(contentOf, stateOf, (content, stepState) => {
    if (stepState !== STATE_CORRECTION && stepState !== STATE_CORRECTED) return undefined;
    const { error, userAnswers = [], answerTally, originalResponse = [] } = content;
    if (error === true) return { response: userAnswers, answerTally: answerTally ?? [] };
    return { response: originalResponse, answerTally: originalResponse.map(() => true) };
  });
