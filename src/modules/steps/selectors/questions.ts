/*
 * Prepares quizzes, exams and surveys for their pages: the summary before and after correction,
 * the list of questions, and whether right answers may be shown. The selectors that read content
 * share `questionsContentGenerator`, which passes only content with questions. Quiz and exam start
 * from `summarise` and add or override fields in stages as the correction proceeds. What the page
 * of questions shows also depends on `state` in the route parameters.
 */
import { createSelector } from '@reduxjs/toolkit';
import { QuestionStatus, STATE_CORRECTED, STATE_IN_PROGRESS, STATE_REOPENED } from '@/modules/questions/constants';
import type { QuestionRecord } from '@/modules/questions/types';
import type { RootState } from '@/store/current';
import { shuffle } from '@/utils/lists';
import { TimeHelper } from '@/utils/TimeHelper';
import { QUIZZES, StepType } from '../constants';
import { countStatus } from '../formatters/questions';
import { getOriginalQuestions, hasQuestions, type StepView } from '../readers';
import type { ExamContent, QuizContent } from '../types';
import { stepContentGenerator } from './record';

type Questions = QuizContent | ExamContent;

/** The content of a step with questions. */
const questionsContentGenerator = () =>
  createSelector(stepContentGenerator(), (content) => (hasQuestions(content) ? content : undefined));

/**
 * An empty step description falls back to the other one too, not just a missing one.
 */
const describe = ({ stepDescription, trainingStepDescription }: Questions) =>
  stepDescription || trainingStepDescription;

/** What a quiz and an exam tell before and after their correction. */
const summarise = (content: Questions) => ({
  questions: content.questions,
  questionsNb: content.questions.length,
  duration: content.timer,
  minimumscore: content.minimumscore,
  timeSpent: content.timespent,
  success: content.success,
  description: describe(content),
});

const formatTimeSpent = ({ timespent }: Questions): string => TimeHelper.timeToHoursMinsSecsStr(timespent ?? 0);

/** Not wrong, which is less than right: some questions are never corrected. */
const countRight = (questions: QuestionRecord[]): number => questions.filter(({ error }) => error !== true).length;

/**
 * No limit, or a limit of 0, allows another try whatever remains. With a limit of 3, a
 * `remainingTest` of 0 ends the tries, while an unset one does not.
 */
const canRetry = ({ limited, remainingTest }: QuizContent): boolean => !limited || remainingTest !== 0;

/** A quiz keeps its answers for itself as long as somebody could take it again with them. */
function canShowCorrection(content: QuizContent): boolean {
  const { showcorrection, minimumscore, result } = content;
  // A minimum score of 0 or none does not count as passed. With `showcorrection` set, a minimum of
  // 50 and one of 3 tries left, a result of 40 keeps the answers hidden and 50 shows them.
  const hasPassed = Boolean(minimumscore && minimumscore > 0 && (result ?? 0) >= minimumscore);
  return Boolean(showcorrection) && (!content.limited || hasPassed || !canRetry(content));
}

export const quizStepGenerator = () =>
  createSelector(questionsContentGenerator(), (content) => {
    if (content?.stepType !== StepType.Quiz) return undefined;
    const { correction, limited, remainingTest, result, showcorrection } = content;
    const summary = { ...summarise(content), corrected: correction, maxTries: limited };
    // Before the correction the setting is passed on as it is; tries and score play no part yet.
    if (!correction) return { ...summary, canShowCorrection: Boolean(showcorrection) };
    // `timeSpent` replaces the raw number of the summary with text, so it has to come after the
    // spread. With 3 tries allowed and 1 left, `tries` is 2.
    return {
      ...summary,
      correctAnswersNb: countRight(content.questions),
      tries: (limited ?? 0) - (remainingTest ?? 0),
      lastScore: result,
      timeSpent: formatTimeSpent(content),
      canShowCorrection: canShowCorrection(content),
      canRetry: canRetry(content),
    };
  });

export const examStepGenerator = () =>
  createSelector(questionsContentGenerator(), (content) => {
    if (content?.stepType !== StepType.Exam) return undefined;
    const { questions, correction, reopened, pendingCorrection, result } = content;
    // A reopened exam counts as not corrected here, although `correction` may still hold and lead
    // on to the fields added below.
    const summary = {
      ...summarise(content),
      corrected: Boolean(correction && !reopened),
      reopened,
      questionsReopened: countStatus(questions, QuestionStatus.Reopened),
      onlyQuestionsPending: countStatus(questions, QuestionStatus.Pending) === questions.length,
      maxTries: 1,
      canShowCorrection: true,
    };
    if (!correction) return summary;

    const corrected = {
      ...summary,
      tries: 1,
      canRetry: reopened,
      timeSpent: formatTimeSpent(content),
      pendingCorrection,
    };
    // While a correction is pending, the result has neither a score nor a number of right answers.
    if (pendingCorrection) return corrected;
    const isOpen = ({ status }: QuestionRecord) =>
      status === QuestionStatus.Pending || status === QuestionStatus.Reopened;
    // Open questions are taken out first, since `countRight` counts whatever is not marked as an
    // error. Of 5 questions with 1 pending and 1 wrong, 3 are right.
    const judged = questions.filter((question) => !isOpen(question));
    return { ...corrected, correctAnswersNb: countRight(judged), lastScore: result };
  });

export const surveyStepGenerator = () =>
  createSelector(questionsContentGenerator(), (content) => {
    // The step type is not checked: content of a quiz or an exam gets a result here as well.
    if (!content) return undefined;
    const { correction, questions } = content;
    return {
      corrected: correction,
      questionsNb: questions.length,
      /** Not a number while one of the questions does not tell how many have answered it. */
      answersNb: questions.reduce((total, { count }) => total + (count ?? Number.NaN), 0),
      description: describe(content),
    };
  });

const stateOf = (_: RootState, { route }: StepView) => route?.params?.state;

/** In another order for each learner, if the quiz says so. It stays the same while the learner answers. */
export const questionsGenerator = () =>
  createSelector(questionsContentGenerator(), stateOf, (content, state) => {
    if (!content) return undefined;
    // When the learner is not answering, the questions keep their stored order, and those without
    // a type are left out.
    if (state !== STATE_IN_PROGRESS) return content.questions.filter(({ questionType }) => questionType);
    const questions = getOriginalQuestions(content) ?? [];
    // The order holds because the selector remembers its result: the shuffle runs again when the
    // content or the state changes, or in a newly made selector. `Number` lets the setting be 1 or
    // '1'.
    return Number(content.quizDetails?.randomize_questions) === 1 ? shuffle(questions) : questions;
  });

export const showQuizCorrectionGenerator = () => {
  // Made once per generator and not inside the returned function, where a new selector at each
  // call would remember nothing.
  const contentSelector = questionsContentGenerator();
  return (state: RootState, view: StepView) => Boolean(contentSelector(state, view)?.showcorrection);
};

export const pendingExamCorrectionGenerator = () => {
  const contentSelector = questionsContentGenerator();
  return (state: RootState, view: StepView): boolean => {
    const content = contentSelector(state, view);
    return content?.stepType === StepType.Exam && content.pendingCorrection;
  };
};

/** Whether the page of questions shows what was right. */
export const showQuestionsCorrectionGenerator = () => {
  const showQuizCorrection = showQuizCorrectionGenerator();
  return (state: RootState, view: StepView): boolean => {
    const { stepType, state: display } = view.route?.params ?? {};
    const isExam = stepType === StepType.Exam;
    if (display !== STATE_CORRECTED && !(isExam && display === STATE_REOPENED)) return false;
    // An exam needs no further permission. Another kind has to be listed in `QUIZZES` and have
    // `showcorrection` set.
    return isExam || (QUIZZES.includes(stepType) && showQuizCorrection(state, view));
  };
};
