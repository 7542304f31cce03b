import { storeModules } from '@/modules/courseModules/actions';
import { storeSteps } from '@/modules/steps/actions';
import { DownloadState } from '@/modules/steps/constants';
import { storeTraining } from '@/modules/trainings/actions';
import { startEmptyStore } from '@/store/testStore';
import { neighboursGenerator } from './neighbours';

const downloadState = DownloadState.Terminated;
const nav = { prev: null, next: { type: 'step' as const, elemId: 1022, elemName: '', elemType: '' } };

/** The steps 1022 and 1023, then the classrooms 1022 and 1030, of which the last one is not on the device. */
async function start() {
  const { store } = await startEmptyStore();
  const step = { trainingId: 5, type: 'text', isAccessible: true, downloadState } as const;
  const classroom = { type: 'physical' as const, trainingId: 5, nav };
  store.dispatch(storeTraining(5, { id: 5, title: 'Fire safety', modules: [50, 1022, 1030] }));
  store.dispatch(storeSteps({ 1022: step, 1023: step }));
  store.dispatch(
    storeModules({
      50: { id: 50, type: 'online', trainingId: 5, stepsList: [1022, 1023] },
      1022: { ...classroom, id: 1022, downloadState },
      1030: { ...classroom, id: 1030 },
    }),
  );
  return store;
}

test.each([
  ['the last one on the device', 1022, true, { hasPrevious: true, hasNext: true, isLast: true }],
  ['the same among all', 1022, false, { hasPrevious: false, hasNext: true, isLast: false }],
  ['the end of the course', 1030, false, { hasPrevious: false, hasNext: true, isLast: true }],
])('%s', async (_case, moduleId, displayOnlyDownloadedContent, expected) => {
  const { getState } = await start();
  expect(neighboursGenerator({ trainingId: 5, moduleId, displayOnlyDownloadedContent })(getState())).toEqual(expected);
});
