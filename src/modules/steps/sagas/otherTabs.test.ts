/*
 * Runs two stores in one process, both with the tab sagas, and plays the channel between them by
 * hand. Spies on `tabs.tell` and `tabs.listen` record what the first store says and which handlers
 * the second registered, and `passOn` carries the one to the other. The test is one long sequence:
 * the expectations build on the state left by those above them, so the steps cannot be reordered.
 */
import { storeModules } from '@/modules/courseModules/actions';
import { startTestStore } from '@/modules/middleware/testSession';
import { storeTraining } from '@/modules/trainings/actions';
import { tabs } from '@/platform/tabs';
import { removeAllStepsByIds, removeDownloadedStep, resetStepsOffline, storeStepOffline, storeSteps } from '../actions';
import { offlineTrainingsSelector } from '../selectors/offline';
import { stepSelector } from '../selectors/record';
import type { StepRecord } from '../types';
import { tabSagas } from './otherTabs';

const [COURSE, MAP, RIDE] = [5, 1, 2];
const step: StepRecord = {
  trainingId: COURSE,
  type: 'text',
  isAccessible: true,
  content: {
    stepType: 'text',
    stepTitle: 'Map',
    trainingStepDescription: '',
    elapsedTime: 0,
    content: '<p>Line 1</p>',
  },
};

const tell = jest.spyOn(tabs, 'tell');
const listen = jest.spyOn(tabs, 'listen');

test('a tab that has never seen a course learns what another one brings onto the device, and removes', async () => {
  // A start ends the session before it: whoever listens comes first, and has nothing to lose.
  const { store: second } = await startTestStore(tabSagas);
  // Taken out before the first store starts, so `ears` holds the second store's handlers alone and
  // nothing is handed back to its teller.
  const ears = listen.mock.calls.splice(0);
  const { store: first } = await startTestStore(tabSagas);
  /** Gives how much was told since the last time. */
  const passOn = () => {
    const words = tell.mock.calls.splice(0).filter(([topic]) => topic.startsWith('steps/'));
    // The clone keeps the two stores from sharing an object, and throws if a message holds
    // something that cannot be cloned, such as a function.
    for (const [topic, content] of words) ears.find(([heard]) => heard === topic)?.[1](structuredClone(content));
    return words.length;
  };
  const readSecond = () =>
    offlineTrainingsSelector(second.getState()).map(({ title, totalSteps }) => `${title}: ${totalSteps}`);

  first.dispatch(storeTraining(COURSE, { id: COURSE, title: 'Underground', modules: [50] }));
  first.dispatch(
    storeModules({ 50: { id: 50, title: 'Lines', type: 'online', trainingId: COURSE, stepsList: [MAP, RIDE] } }),
  );
  first.dispatch(storeSteps({ [MAP]: step, [RIDE]: step }));
  // Its mark alone would be of no use.
  for (const id of [MAP, RIDE]) {
    // Of the two marks only 'terminated' is told, which makes two messages for two steps.
    first.dispatch(storeStepOffline(id, 'in_progress'));
    first.dispatch(storeStepOffline(id, 'terminated'));
  }
  expect([passOn(), readSecond()]).toEqual([2, ['Underground: 2']]);
  expect(stepSelector(second.getState(), MAP)?.content).toEqual(step.content);
  // Nobody repeats what was heard.
  expect(passOn()).toBe(0);

  first.dispatch(storeStepOffline(MAP));
  expect([passOn(), readSecond()]).toEqual([1, ['Underground: 1']]);
  for (const removal of [removeDownloadedStep(RIDE), removeAllStepsByIds([RIDE]), resetStepsOffline()]) {
    // Puts back the mark that the round before took away. What the second store tells about it is
    // dropped, or it would add to the count of one.
    second.dispatch(storeStepOffline(RIDE, 'terminated'));
    tell.mock.calls.splice(0);
    first.dispatch(removal);
    expect([passOn(), readSecond()]).toEqual([1, []]);
  }
  first.dispatch(removeDownloadedStep(99));
  passOn();
  // An empty record would be saved in the place of a whole one.
  expect(stepSelector(second.getState(), 99)).toBeUndefined();
});
