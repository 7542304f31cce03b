/*
 * Checks when Next skips to the nearest downloaded step and when the selector leaves the choice to
 * others by returning nothing. Each row builds a fresh store with one course and asks for the
 * neighbour of one step.
 */
import { storeConnectionState } from '@/modules/connection/actions';
import { storeModules } from '@/modules/courseModules/actions';
import { storeSteps } from '@/modules/steps/actions';
import { DownloadState } from '@/modules/steps/constants';
import { storeTraining } from '@/modules/trainings/actions';
import { startEmptyStore } from '@/store/testStore';
import { downloadedNeighboursGenerator } from './selectors';

/** Three steps, of which the second one is not on the device. */
async function start(isSequential: boolean, isConnected: boolean) {
  const { store } = await startEmptyStore();
  const step = { trainingId: 5, type: 'text', isAccessible: true } as const;
  const downloadState = DownloadState.Terminated;
  store.dispatch(storeTraining(5, { id: 5, isSequential, modules: [50] }));
  // Step 2 has no download state at all, which leaves 1 and 3 as the downloaded ones.
  store.dispatch(storeSteps({ 1: { ...step, downloadState }, 2: step, 3: { ...step, downloadState } }));
  store.dispatch(storeModules({ 50: { id: 50, type: 'online', trainingId: 5, stepsList: [1, 2, 3] } }));
  store.dispatch(storeConnectionState(isConnected));
  return store;
}

// From step 1 the downloaded list is 1, 3: index 0 is open, so index 1 gives 3. Step 2 is not in
// that list, its index is -1, and there is no neighbour on either side.
test.each([
  ['without a network', 1, { isSequential: true, isConnected: false }, 3],
  ['in a course of any order', 1, { isSequential: false, isConnected: true }, 3],
  ['in a fixed order, with a network', 1, { isSequential: true, isConnected: true }, undefined],
  ['from a step that is not on the device', 2, { isSequential: true, isConnected: false }, undefined],
])('the next one on the device, %s', async (_, elemId, { isSequential, isConnected }, next) => {
  const { getState } = await start(isSequential, isConnected);
  // Without displayOnlyDownloadedContent the selector would return undefined in every row,
  // whatever the course and the network.
  const place = { trainingId: 5, currentElemType: 'step', elemId, displayOnlyDownloadedContent: true } as const;
  expect(downloadedNeighboursGenerator(place)(getState())?.next?.elemId).toBe(next);
});
