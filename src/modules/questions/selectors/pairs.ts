import { createSelector } from '@reduxjs/toolkit';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import { filesOfStepsGenerator } from '@/modules/steps/selectors/contents';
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

/** Where the picture of a card is: on the device, if it was downloaded. The cards themselves stay as they came. */
export const findCardPictureSelector = createSelector(
  filesOfStepsGenerator('images'),
  (files) => (address: string) => fileUriByScreenFormatter(files, address),
);
