/** @jest-environment jsdom */
import { act, fireEvent } from '@testing-library/react';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeSelectedFilters } from '@/modules/filters/actions';
import { FilterTypes } from '@/modules/filters/constants';
import { storeFlag } from '@/modules/flags/actions';
import {
  checkDownloadResources,
  deleteDownloadedResources,
  resetDownloadedResources,
  setResourcesAccessibleByIds,
  storeOfflineResource,
} from '@/modules/resources/actions';
import { FLAGS } from '@/modules/resources/constants';
import type { ResourceType } from '@/modules/resources/types';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { ResourcesTab } from './ResourcesTab';

const keep = (id: number, title: string, type: ResourceType) => {
  const resource = { id, title, type, creationDate: '', userName: null, imageUrl: '' };
  return storeOfflineResource(id, { ...resource, content: { id, resourceType: 'text' } });
};
const filter = (types: ResourceType[]) => storeSelectedFilters(FilterTypes.download_resources, { types });

async function open() {
  const { store } = await startEmptyStore();
  store.dispatch(keep(1, 'Ladders', 'text'));
  store.dispatch(keep(2, 'Lifts', 'video'));
  const dispatch = jest.spyOn(store, 'dispatch');
  const view = await renderInApp(<ResourcesTab />, store);
  return { ...view, dispatch, change: (action: object) => act(async () => void store.dispatch(action as never)) };
}

test('the platform is asked once what it still has, and the learner sees the rest', async () => {
  const { queryByText, queryByTestId, dispatch, change } = await open();
  const readShown = () => [
    ...(queryByTestId('downloads_resources_skeleton') ? ['skeleton'] : []),
    ...['RESOURCES (2)', 'RESOURCE (1)', 'No result', 'You have no downloaded resource', 'GO TO RESOURCES'].filter(
      (text) => queryByText(text),
    ),
  ];
  expect(readShown()).toEqual(['RESOURCES (2)']);
  const changes = [
    [storeFlag(FLAGS.CHECK_DOWNLOADED_RESOURCES_LOADING, true), ['skeleton']],
    [setResourcesAccessibleByIds([1]), ['skeleton']],
    [storeFlag(FLAGS.CHECK_DOWNLOADED_RESOURCES_LOADING, false), ['RESOURCE (1)']],
    [filter(['text']), ['No result']],
    [filter([]), ['RESOURCE (1)']],
    [resetDownloadedResources(), ['You have no downloaded resource', 'GO TO RESOURCES']],
    [storeConnectionState(false), ['You have no downloaded resource']],
  ] as const;
  for (const [action, shown] of changes) {
    await change(action);
    expect(readShown()).toEqual(shown);
  }
  const checks = dispatch.mock.calls.filter(([action]) => checkDownloadResources.match(action));
  expect(checks).toEqual([[checkDownloadResources([1, 2])]]);
});

test('what was selected goes, also when the filters hide it meanwhile', async () => {
  const { getByRole, getByText, getByTestId, queryAllByRole, store, dispatch, change } = await open();
  const press = (name: string) => fireEvent.click(getByRole('checkbox', { name }));
  const isChecked = (name: string) => getByRole('checkbox', { name }).getAttribute('aria-checked') === 'true';
  fireEvent.click(getByText('EDIT'));
  press('SELECT ALL');
  press('Lifts');
  expect([isChecked('SELECT ALL'), isChecked('Ladders'), isChecked('Lifts')]).toEqual([false, true, false]);

  await change(filter(['iframe']));
  await change(filter(['video']));
  press('Lifts');
  dispatch.mockClear();
  // As its workflow does, at once.
  dispatch.mockImplementationOnce((action) => {
    store.dispatch(storeFlag(FLAGS.DELETE_OFFLINE_RESOURCES_LOADING, true));
    return action;
  });
  fireEvent.click(getByTestId('downloads_delete_resources_button'));
  const deletion = { type: deleteDownloadedResources.type, payload: { resources: [{ id: 1 }, { id: 2 }] } };
  expect(dispatch.mock.calls[0]).toMatchObject([deletion]);
  expect(queryAllByRole('checkbox')).toHaveLength(1);

  await change(storeFlag(FLAGS.DELETE_OFFLINE_RESOURCES_LOADING, false));
  expect(queryAllByRole('checkbox')).toEqual([]);
});
