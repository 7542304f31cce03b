/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import type { ComponentType } from 'react';
import {
  storeObjectives,
  storeTrainingPaths,
  storeTrainings,
  storeUpcomingSessions,
} from '@/modules/dashboard/actions';
import { FLAGS } from '@/modules/dashboard/constants';
import type { NextStep } from '@/modules/dashboard/types';
import { storeFlag } from '@/modules/flags/actions';
import { AnalyticsService } from '@/services/AnalyticsService';
import { renderInApp } from '@/store/renderInApp';
import { emptyStorage, startEmptyStore } from '@/store/testStore';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { HomeObjectivesSection } from './HomeObjectivesSection';
import { HomeTrainingPathsSection } from './HomeTrainingPathsSection';
import { HomeTrainingsSection } from './HomeTrainingsSection';
import { HomeUpcomingSessionsSection } from './HomeUpcomingSessionsSection';

/** In the order in which they happened. */
let outcomes: unknown[][];
// Both spies push into one list, so it shows the order across the two services. As mocks they also
// keep the real navigation and logging from running.
beforeEach(async () => {
  await emptyStorage();
  outcomes = [];
  jest.spyOn(NavigationService, 'navigate').mockImplementation((...route) => void outcomes.push(route));
  jest.spyOn(AnalyticsService, 'logEvent').mockImplementation((...event) => void outcomes.push(event));
});

/**
 * Stores course 7 at 40 percent. Without a next step a press would open its own page; a disabled
 * one leads nowhere.
 */
const course = (nextStep?: NextStep, disabled = false) => {
  const known = { image: null, educationalTime: null, progress: 40, score: null };
  return storeTrainings([7], { 7: { ...known, id: 7, title: 'Lifts', type: 'blended', disabled, nextStep } });
};
/**
 * One path for each progress, with ids from 1: `paths(0, 100)` makes path 1 at 0 and path 2 at 100
 * percent.
 */
const paths = (...progresses: number[]) => {
  const known = {
    trainingPathScore: 0,
    trainingPathTimeSpent: 0,
    trainingPathTitle: 'Safety',
    trainingPathDuration: 0,
    trainingPathRegisteredUsersCount: 0,
    trainingPathImageUrl: null,
    trainingPathType: 'blended',
    trainingPathCommentsCount: 0,
    trainings: [],
  };
  const entries = progresses.map((trainingPathProgress, index) => [index + 1, { ...known, trainingPathProgress }]);
  return storeTrainingPaths(
    progresses.map((_, index) => index + 1),
    Object.fromEntries(entries),
  );
};
/**
 * Stored with the id as a string, while the route and the event are expected to carry the number
 * 41.
 */
const goal = (progress: number) =>
  storeObjectives([41], { 41: { objectiveId: '41', title: 'First', progress, points: 0, detailsState: 'closed' } });
const session = () =>
  storeUpcomingSessions([9], { 9: { id: '9', moduleTitle: 'Theory', trainingTitle: 'Lifts', sessionMeetingUrl: '' } });

// The steps share one store and build on each other, so their order matters.
test('placeholders stand only for what was never there', async () => {
  const { store } = await startEmptyStore();
  const { queryByTestId, queryByText, container } = await renderInApp(<HomeTrainingsSection />, store);
  const isWaiting = () => queryByTestId('home-strip-loader') !== null;
  // The async act lets React draw the new state before the next expectation.
  const change = (...actions: Parameters<typeof store.dispatch>) => act(async () => void actions.map(store.dispatch));

  expect(container.childElementCount).toBe(0);
  await change(storeFlag(FLAGS.TRAININGS_LOADING, true));
  expect(isWaiting()).toBe(true);
  // The loading flag stays raised from here on. The placeholders go because the section has now
  // been stored once.
  await change(course());
  expect(isWaiting()).toBe(false);
  expect(queryByText('Lifts')).not.toBeNull();
  // An empty answer counts as an answer too: the section takes no room, and no placeholder comes
  // back although the flag is still raised.
  await change(storeTrainings([], {}));
  expect(container.childElementCount).toBe(0);
});

const trainingPressed = ['DashboardPressTrainingCard', { trainingTitle: 'Lifts', trainingId: 7 }];
const next = { id: 31, title: 'Drill' };
/**
 * The route and the event for goal 41; the cases differ only in the tab.
 */
const toGoal = (index: number) => [
  ['Objectives', { id: 41, index }],
  ['DashboardPressObjectiveCard', { objectiveId: 41 }],
];

// Each row holds a name, the action to store, the section to draw and the outcomes in their order.
// The rows are built while the tests are being declared, before any store exists, and dispatched
// only in the test itself.
test.each([
  [
    'a course that goes on with a step',
    course({ ...next, type: 'step', stepType: 'text' }),
    HomeTrainingsSection,
    [['Step', { trainingId: 7, stepId: 31, title: 'Drill', stepType: 'text' }], trainingPressed],
  ],
  [
    'a course that goes on with sessions',
    course({ ...next, type: 'module' }),
    HomeTrainingsSection,
    [['Sessions', { trainingId: 7, moduleId: 31, title: 'Drill' }], trainingPressed],
  ],
  [
    'a course that goes on in an unknown way',
    course({ ...next, type: 'unknown' }),
    HomeTrainingsSection,
    [['Training', { trainingId: 7, title: 'Lifts' }], trainingPressed],
  ],
  ['a locked course', course(undefined, true), HomeTrainingsSection, []],
  [
    'a session',
    session(),
    HomeUpcomingSessionsSection,
    [
      ['SessionDetail', { title: 'Theory', sessionId: 9 }],
      ['DashboardPressSessionCard', { title: 'Theory', sessionId: 9 }],
    ],
  ],
  [
    'a learning path',
    paths(50),
    HomeTrainingPathsSection,
    [
      ['TrainingPathDetail', { id: 1 }],
      ['DashboardPressTrainingPathCard', { trainingPathId: 1 }],
    ],
  ],
  ['a goal not begun', goal(0), HomeObjectivesSection, toGoal(0)],
  ['a goal nearly reached', goal(99.5), HomeObjectivesSection, toGoal(1)],
  ['a goal reached', goal(100), HomeObjectivesSection, toGoal(2)],
])('a press on %s leads on, and is told afterwards', async (_, stored, Section: ComponentType, expected) => {
  const { store } = await startEmptyStore();
  store.dispatch(stored);
  const { getByRole } = await renderInApp(<Section />, store);
  // Finds the card by leaving out the link, whose label begins with "See more". getByRole throws
  // unless exactly one button matches, so each case stores a single entry.
  fireEvent.click(getByRole('button', { name: /^(?!See more)/ }));
  expect(outcomes).toEqual(expected);
});

test('all courses and all paths open with what is under way, unless nothing is', async () => {
  const { store } = await startEmptyStore();
  store.dispatch(course());
  // Neither path is under way, one not begun and one finished, so tab 0 is expected. The course at
  // 40 percent is, which gives tab 1.
  store.dispatch(paths(0, 100));
  const { getAllByRole } = await renderInApp(
    <>
      <HomeTrainingsSection />
      <HomeTrainingPathsSection />
    </>,
    store,
  );
  const press = () => {
    // The spies look the variable up at each call, so they write into this new list.
    outcomes = [];
    for (const link of getAllByRole('button', { name: /^See more/ })) fireEvent.click(link);
    // Keeps only what has parameters. The two links leave four outcomes, but their events are
    // logged by name alone, so the two routes remain.
    return outcomes.flatMap(([name, params]) => (params ? [[name, params]] : []));
  };
  expect(press()).toEqual([
    ['MyTrainings', { initialTabIndex: 1 }],
    ['MyTrainingPaths', { initialTabIndex: 0 }],
  ]);
});
