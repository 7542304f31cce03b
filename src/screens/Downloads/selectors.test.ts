import { storeFile } from '@/modules/media/actions';
import { storeProfile } from '@/modules/profile/actions';
import { storeSteps } from '@/modules/steps/actions';
import { downloadedCoursesSelector } from '@/modules/steps/selectors/downloads';
import { storeTraining } from '@/modules/trainings/actions';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { startEmptyStore } from '@/store/testStore';
import { coursesTabIndexSelector } from './selectors';

test.each([
  { ongoing: 2, notStarted: 4, tab: 1 },
  { ongoing: 0, notStarted: 4, tab: 0 },
  { ongoing: 0, notStarted: 0, tab: 2 },
  // Not known yet.
  { ongoing: null, notStarted: null, tab: 1 },
])('courses to download are found in the first tab that has any: $ongoing, $notStarted', async (counts) => {
  const { store } = await startEmptyStore();
  const { profile } = store.getState();
  const statistics = { nbOnGoingTrainings: counts.ongoing, nbNotStartedTrainings: counts.notStarted };
  store.dispatch(storeProfile({ ...profile, statistics }));
  expect(coursesTabIndexSelector(store.getState())).toBe(counts.tab);
});

test('a course shows the copy of its picture that is on the device', async () => {
  const { store } = await startEmptyStore();
  const imageUrl = 'https://acme.example/lifts.png';
  store.dispatch(storeTraining(5, { id: 5, title: 'Lifts', imageUrl, modules: [] }));
  store.dispatch(storeSteps({ 1: { trainingId: 5, isAccessible: true, downloadState: 'terminated' } }));
  const readPicture = () => downloadedCoursesSelector(store.getState())[0]?.image;
  expect(readPicture()).toBe(imageUrl);
  store.dispatch(storeFile('images', 'training', imageUrl, 'images/training/a.png'));
  expect(readPicture()).toBe(`${FILE_SYSTEM_PATH}images/training/a.png`);
});
