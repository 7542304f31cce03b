import { findAsked } from './attempts';
import { type Element, type Standing, standingsOf } from './learning';
import { refusal } from './platform';
import type { Boost, Question, Step, User } from './scenarios/types';
import type { Caller } from './sessions';

/** A course with what its learner can repeat of it. */
export interface Boostable {
  standing: Standing;
  /** By rising id. */
  questions: Question[];
}

const QUIZZES: Step['kind'][] = ['quiz', 'randomquiz'];

/** Each quiz counts its questions from 1. */
const findSent = ({ step, record }: Element): Question[] => {
  if (!step || !record?.attempt || !QUIZZES.includes(step.kind)) return [];
  return findAsked(step, record.attempt).map((question) => ({
    ...question,
    idStep: step.id,
    questionanswerId: step.id * 100 + question.questionanswerId,
  }));
};

/** What the learner can repeat: the questions of quizzes that were sent, and those that come with the end of a course. */
export function findQuestions({ course, status, elements }: Standing): Question[] {
  const ofCourse = status === 'finished' ? course.boostQuestions : [];
  return [...ofCourse, ...elements.flatMap(findSent)].sort((a, b) => a.questionanswerId - b.questionanswerId);
}

export const findBoostables = ({ company, user }: Caller): Boostable[] =>
  standingsOf(company, user)
    .map((standing) => ({ standing, questions: findQuestions(standing) }))
    .filter(({ questions }) => questions.length > 0);

export function boostableOf(caller: Caller, courseId: string): Boostable {
  const found = findBoostables(caller).find(({ standing }) => standing.course.id === Number(courseId));
  if (!found) throw refusal(404, 'The user has nothing to repeat of this course');
  return found;
}

export const boostsOf = ({ boosts = [] }: User, id: number): Boost[] =>
  boosts.filter(({ courseId }) => courseId === id);

/** None before the first boost. */
export function bestScoreOf(user: User, courseId: number): number | null {
  const scores = boostsOf(user, courseId).map(({ score }) => score);
  return scores.length > 0 ? Math.max(...scores) : null;
}
