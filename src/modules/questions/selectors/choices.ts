import { createSelector } from '@reduxjs/toolkit';
import { STATE_CORRECTED, STATE_IN_PROGRESS } from '../constants';
import { isSent } from '../isSent';
import type { MChoicesAnswer, QuestionChoice, QuestionRecord } from '../types';
import { answerGenerator } from './answers';
import { contentOf, stateOf } from './shown';

const NO_CHECKS: MChoicesAnswer = {};

const readChecks = ({ choices }: QuestionRecord, field: 'is_right' | 'is_rightuser'): MChoicesAnswer =>
  Object.fromEntries(Object.entries(choices ?? {}).map(([id, choice]) => [id, choice[field] === 1]));

/** Which choices the learner has checked, and which ones are right. */
export const mChoicesAnswerGenerator = () =>
  createSelector(answerGenerator<'multiplechoice'>(), contentOf, stateOf, (answer = NO_CHECKS, content, stepState) => {
    const hasResult = isSent(stepState);
    const checks = stepState === STATE_IN_PROGRESS ? answer : NO_CHECKS;
    return {
      checks: hasResult ? readChecks(content, 'is_rightuser') : checks,
      correctChecks: hasResult ? readChecks(content, 'is_right') : NO_CHECKS,
      allowMultipleChoices: Boolean(content.multiplechoices),
    };
  });

const listChoices = ({ choices }: QuestionRecord) =>
  Object.values(choices ?? {}).map(({ choice: label = '', choiceId: value, count = 0 }: QuestionChoice) => ({
    label,
    value,
    count,
  }));

export const pollChoicesGenerator = () =>
  createSelector(contentOf, (content) => listChoices(content).map(({ label, value }) => ({ label, value })));

/** How many learners have taken each choice. */
export const pollResultsGenerator = () =>
  createSelector(contentOf, stateOf, (content, stepState) => {
    if (stepState !== STATE_CORRECTED) return undefined;
    const nbUsers = content.count ?? 0;
    const toPercent = (count: number) => (nbUsers > 0 ? (100 * count) / nbUsers : 0);
    return {
      nbUsers,
      list: listChoices(content).map((choice) => ({ ...choice, percent: toPercent(choice.count) })),
    };
  });
