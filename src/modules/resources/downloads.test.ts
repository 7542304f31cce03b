import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { startEmptyStore } from '@/store/testStore';
import { setResourcesAccessibleByIds, storeOfflineResource } from './actions';
import { downloadedResourcesSelector } from './downloads';

const DATES = ['04/03/2026, 23h59', '05/03/2026, 00h00', '05/03/2026, 23h59', '06/03/2026, 00h00', '05/03/2026, 12h00'];

test('a chosen day is searched whole, for what the platform still has', async () => {
  const { store } = await startEmptyStore();
  for (const [id, creationDate] of DATES.entries()) {
    const resource = { id, title: creationDate, type: 'text', creationDate, userName: null, imageUrl: '' } as const;
    store.dispatch(storeOfflineResource(id, { ...resource, content: { id, resourceType: 'text' } }));
  }
  store.dispatch(setResourcesAccessibleByIds([4], false));

  const day = new Date(2026, 2, 5, 15);
  const filters = { types: ['text'], lastUpdate: { from: day, to: day } };
  store.dispatch(storeSelectedFilters(FilterTypes.download_resources, filters));
  expect(downloadedResourcesSelector(store.getState()).map(({ id }) => id)).toEqual([1, 2]);
});
