import { storeProfile } from '@/modules/profile/actions';
import { startStore } from '@/store/testStore';
import { coursesTabIndexSelector } from './selectors';

test.each([
  { ongoing: 2, notStarted: 4, tab: 1 },
  { ongoing: 0, notStarted: 4, tab: 0 },
  { ongoing: 0, notStarted: 0, tab: 2 },
  // Not known yet.
  { ongoing: null, notStarted: null, tab: 1 },
])('courses to download are found in the first tab that has any: $ongoing, $notStarted', async (counts) => {
  const { store } = await startStore([]);
  const { profile } = store.getState();
  const statistics = { nbOnGoingTrainings: counts.ongoing, nbNotStartedTrainings: counts.notStarted };
  store.dispatch(storeProfile({ ...profile, statistics }));
  expect(coursesTabIndexSelector(store.getState())).toBe(counts.tab);
});
