import { refusal } from './platform';
import type { Company, Course, Module, Path, Step, StepRecord, Subscription, User } from './scenarios/types';
import type { Caller } from './sessions';

/** What a course is made of: steps, and classroom modules in place of theirs. */
export interface Element {
  module: Module;
  /** None for a classroom module. */
  step?: Step;
  record?: StepRecord;
  isDone: boolean;
  /** The learner is done with it, and its corrector is not. */
  isPendingExam: boolean;
}

/** Where a learner stands in a course. All of it follows from the states of the steps. */
export interface Standing {
  course: Course;
  subscription: Subscription;
  /** In their order. */
  elements: Element[];
  status: 'notStarted' | 'onGoing' | 'finished';
  /** In percent, as is the score. */
  progress: number;
  score: number | null;
  secondsSpent: number;
  /** When steps were opened or done, in UTC. */
  visits: string[];
}

/** Where a learner stands in a path. */
export interface PathStanding {
  path: Path;
  standings: Standing[];
  status: Standing['status'];
  progress: number;
  score: number | null;
}

const DONE = ['success', 'failed'];

const byPosition = (a: { position: number }, b: { position: number }): number => a.position - b.position;

const isNumber = (value: number | null | undefined): value is number => typeof value === 'number';

const sum = (values: number[]): number => values.reduce((total, value) => total + value, 0);

export function meanOf(values: (number | null | undefined)[]): number | null {
  const known = values.filter(isNumber);
  return known.length > 0 ? Math.round((sum(known) / known.length) * 10) / 10 : null;
}

function toElements(module: Module, { attended = [] }: Subscription, records: Map<number, StepRecord>): Element[] {
  if (module.isClassroom) {
    return [{ module, isDone: module.sessions.some(({ id }) => attended.includes(id)), isPendingExam: false }];
  }
  return [...module.steps].sort(byPosition).map((step) => {
    const record = records.get(step.id);
    const isPendingExam = step.kind === 'exam' && record?.state === 'pending';
    return { module, step, record, isDone: DONE.includes(record?.state ?? ''), isPendingExam };
  });
}

/** Some modules wait for their day. */
export const isOpen = ({ opensIn = 0 }: Module): boolean => opensIn <= 0;

function toStatus(progress: number, hasBegun: boolean): Standing['status'] {
  if (progress === 100) return 'finished';
  return hasBegun ? 'onGoing' : 'notStarted';
}

function toStanding(course: Course, subscription: Subscription, records: Map<number, StepRecord>): Standing {
  const elements = [...course.modules].sort(byPosition).flatMap((module) => toElements(module, subscription, records));
  const known = elements.flatMap(({ record }) => record ?? []);
  const progress = Math.floor((100 * elements.filter(({ isDone }) => isDone).length) / Math.max(elements.length, 1));
  return {
    course,
    subscription,
    elements,
    status: toStatus(
      progress,
      known.some(({ state }) => state),
    ),
    progress,
    score: subscription.score ?? meanOf(known.map(({ score }) => score)),
    secondsSpent: sum(known.map(({ secondsSpent }) => secondsSpent)),
    visits: known.flatMap(({ date }) => date ?? []).sort(),
  };
}

/** Without those that nobody has approved yet. */
const followedBy = ({ subscriptions }: User): Subscription[] => subscriptions.filter(({ isPending }) => !isPending);

/** Of all courses that the user follows, the newest first. */
export function standingsOf({ courses }: Company, user: User): Standing[] {
  const records = new Map(user.steps.map((record) => [record.stepId, record]));
  const known = new Map(courses.map((course) => [course.id, course]));
  return followedBy(user).flatMap((subscription) => {
    const course = known.get(subscription.courseId);
    return course ? [toStanding(course, subscription, records)] : [];
  });
}

export const followersOf = ({ users }: Company, { id }: Course): User[] =>
  users.filter((user) => followedBy(user).some(({ courseId }) => courseId === id));

/** With those who have only left a review or hold a seat: people of other companies, and of former days. */
export function countParticipants(company: Company, course: Course): number {
  const { modules, registration, reviews } = course;
  const countSeats = (places: { seatsTaken: number }[]) => sum(places.map(({ seatsTaken }) => seatsTaken));
  const others = Math.max(
    reviews.filter(({ userId }) => userId === undefined).length,
    countSeats(registration.groups),
    ...modules.map(({ sessions }) => countSeats(sessions)),
  );
  return followersOf(company, course).length + others;
}

/** What learners have said about its steps. */
export function countComments({ comments }: Company, { modules }: Course): number {
  const steps = new Set(modules.flatMap((module) => module.steps.map(({ id }) => id)));
  return comments.filter(({ stepId }) => steps.has(stepId)).length;
}

/** Whoever does not follow the course learns nothing of it. */
export function standingIn({ company, user }: Caller, courseId: string): Standing {
  const standing = standingsOf(company, user).find(({ course }) => course.id === Number(courseId));
  if (!standing) throw refusal(404, 'The user does not follow this course');
  return standing;
}

/** Of all paths that the user follows, the newest first. */
export function pathStandingsOf(company: Company, user: User): PathStanding[] {
  const all = standingsOf(company, user);
  return user.paths.flatMap((id) => {
    const path = company.paths.find((candidate) => candidate.id === id);
    if (!path) return [];
    const standings = path.courses.flatMap((courseId) => all.find(({ course }) => course.id === courseId) ?? []);
    const progress = Math.floor(meanOf(standings.map((standing) => standing.progress)) ?? 0);
    const hasBegun = standings.some(({ status }) => status !== 'notStarted');
    const score = meanOf(standings.map((standing) => standing.score));
    return [{ path, standings, status: toStatus(progress, hasBegun), progress, score }];
  });
}

const isPassed = ({ isDone, isPendingExam }: Element): boolean => isDone || isPendingExam;

/** What the learner has to do next. At the end, an exam that waits for its correction. */
export const findUnfinished = ({ elements }: Standing): Element | undefined =>
  elements.find((element) => !isPassed(element)) ?? elements.find(({ isPendingExam }) => isPendingExam);

/** Whether the element has to wait for the one before it. */
export function isBlocked({ course, elements }: Standing, element: Element | undefined): boolean {
  const former = element && elements[elements.indexOf(element) - 1];
  return course.isSequential && former !== undefined && !isPassed(former);
}

const DEADLINES: Record<string, (dueIn: number) => boolean> = {
  soonToBeLate: (dueIn) => dueIn >= 0 && dueIn <= 7,
  late: (dueIn) => dueIn < 0,
};

/** Whether the last day for the course is near, or over. Who has finished it needs none. */
export const isDue = ({ status, subscription: { dueIn } }: Standing, deadlines: string[]): boolean =>
  status !== 'finished' && dueIn !== undefined && deadlines.some((deadline) => DEADLINES[deadline]?.(dueIn));
