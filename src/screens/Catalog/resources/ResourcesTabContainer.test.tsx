/** @jest-environment jsdom */
import type { Action, UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent } from '@testing-library/react';
import { LayersHost } from '@/components/overlays/Layers/LayersHost';
import { storeConnectionState } from '@/modules/connection/actions';
import { storeFlag } from '@/modules/flags/actions';
import {
  deleteOfflineResource,
  fetchResources,
  storeOfflineResource,
  storeResources,
  storeSelectedFilters,
} from '@/modules/resources/actions';
import { FLAGS, getFolderFlag, ROOT_FOLDER_ID } from '@/modules/resources/constants';
import { getDefaultFiltersValue } from '@/modules/resources/filters';
import { EVENTS, EventBus } from '@/services/EventBus';
import { renderInApp } from '@/store/renderInApp';
import { startEmptyStore } from '@/store/testStore';
import { ResourcesTabContainer } from './ResourcesTabContainer';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const FOLDER = 7;
const searchFor = (search: string) => ({ ...getDefaultFiltersValue(), search });

const file = {
  id: 3,
  title: 'Ladders',
  type: 'text',
  creationDate: '',
  updateDate: '',
  userName: '',
  imageUrl: '',
  parentId: ROOT_FOLDER_ID,
} as const;

const page = (files: (typeof file)[], parentId = ROOT_FOLDER_ID) =>
  storeResources({
    parentId,
    foldersList: [],
    foldersItems: {},
    filesList: files.map(({ id }) => id),
    filesItems: Object.fromEntries(files.map((record) => [record.id, record])),
    numberOfFiles: files.length,
    numberOfFolders: 0,
    page: 1,
    nbPages: 1,
    nbResults: files.length,
    limitExceeded: false,
  });

async function open({ folderId = ROOT_FOLDER_ID, held = [] }: { folderId?: number; held?: UnknownAction[] } = {}) {
  const { store } = await startEmptyStore();
  for (const action of held) store.dispatch(action);
  const dispatch = jest.spyOn(store, 'dispatch');
  const draw = (isInFront: boolean) => (
    <LayersHost>
      <ResourcesTabContainer folderId={folderId} isInFront={isInFront} />
    </LayersHost>
  );
  const view = await renderInApp(draw(true), store);
  return {
    ...view,
    show: (isInFront: boolean) => view.rerender(draw(isInFront)),
    /** Since the last time that somebody asked. */
    takeRequests: () => {
      const actions = dispatch.mock.calls.map(([action]) => action);
      dispatch.mockClear();
      return actions.filter((action) => fetchResources.match(action) || storeSelectedFilters.match(action));
    },
  };
}

const EMPTY = 'No resource available';
const FAILED = 'Something went wrong, please try again later';
const FILES = 'RESOURCES (1)';
const KEPT = 'OFFLINE RESOURCES';

const flag = (name: Parameters<typeof getFolderFlag>[0], value: boolean) =>
  storeFlag(getFolderFlag(name, ROOT_FOLDER_ID), value);

test('the library shows one thing at a time, and without a network what is on the device', async () => {
  const { store, queryByText } = await open();
  const changes = [
    [flag(FLAGS.FETCH_RESOURCES_LOADING, true), []],
    [page([file]), []],
    [flag(FLAGS.FETCH_RESOURCES_LOADING, false), [FILES]],
    [storeFlag(FLAGS.FETCH_RESOURCES_ERROR, true), [FILES]],
    [flag(FLAGS.FETCH_RESOURCES_ERROR, true), [FAILED]],
    [storeConnectionState(false), [EMPTY]],
    [storeOfflineResource(3, { ...file, content: { id: 3, resourceType: 'text' } }), [KEPT]],
    [flag(FLAGS.FETCH_RESOURCES_LOADING, true), [KEPT]],
    [deleteOfflineResource(3), [EMPTY]],
    [flag(FLAGS.FETCH_RESOURCES_LOADING, false), [EMPTY]],
    [storeConnectionState(true), [FAILED]],
    [flag(FLAGS.FETCH_RESOURCES_ERROR, false), [FILES]],
    [page([]), [EMPTY]],
    // Nothing was found, which is no empty folder.
    [storeSelectedFilters(searchFor('stairs')), ['The results of your search for "stairs"']],
    [storeSelectedFilters({ types: ['video'] }), ['The results of your search']],
  ] as const;
  const texts = [EMPTY, FAILED, FILES, KEPT, 'The results of your search', 'The results of your search for "stairs"'];
  for (const [change, shown] of changes) {
    await act(async () => void store.dispatch(change));
    expect(texts.filter((text) => queryByText(text))).toEqual(shown);
  }
});

test('who has searched in vain can look for something else', async () => {
  const { store, getByTestId, queryByText } = await open();
  const change = (...actions: Action[]) => act(async () => void actions.map(store.dispatch));
  await change(page([file]));
  const field = getByTestId('resources_search_input');
  field.focus();
  await change(storeSelectedFilters(searchFor('stairs')), flag(FLAGS.FETCH_RESOURCES_ERROR, true));
  expect([document.activeElement, queryByText(FILES)]).toEqual([field, null]);
  await change(flag(FLAGS.FETCH_RESOURCES_LOADING, true));
  expect([document.activeElement, queryByText(FAILED)]).toEqual([field, null]);
});

test('another folder stays as it is while its page waits for the network', async () => {
  const { store, queryByText, getByText } = await open({ folderId: FOLDER });
  await act(async () => void store.dispatch(storeConnectionState(false)));
  // The folder may well have something.
  expect(queryByText(EMPTY)).toBeNull();
  await act(async () => void store.dispatch(page([file], FOLDER)));
  getByText(FILES);
});

test('a folder asks with the filters of all folders, but only while it is in view', async () => {
  const { store, show, takeRequests, getByTestId, queryByTestId } = await open();
  const request = fetchResources({ folderId: ROOT_FOLDER_ID });
  await act(async () => void store.dispatch(page([file])));
  expect(takeRequests()).toEqual([request]);

  jest.useFakeTimers();
  const type = (value: string) => fireEvent.change(getByTestId('resources_search_input'), { target: { value } });
  const wait = () => act(async () => void jest.advanceTimersByTime(700));
  type('lad');
  type('ladder');
  await wait();
  expect(takeRequests()).toEqual([storeSelectedFilters(searchFor('ladder')), request]);

  type('ladders');
  show(false);
  await wait();
  const fromElsewhere = storeSelectedFilters(searchFor('stairs'));
  await act(async () => void store.dispatch(fromElsewhere));
  act(() => EventBus.emit(EVENTS.SHOW_RESOURCES_DIALOG));
  expect(queryByTestId('resources_filters_dialog')).toBeNull();
  expect(takeRequests()).toEqual([fromElsewhere]);

  show(true);
  expect(takeRequests()).toEqual([request]);
  expect(getByTestId('resources_search_input')).toHaveProperty('value', 'stairs');
  show(false);
  show(true);
  expect(takeRequests()).toEqual([]);
  act(() => EventBus.emit(EVENTS.SHOW_RESOURCES_DIALOG));
  getByTestId('resources_filters_dialog');
  jest.useRealTimers();
});

test.each([
  ['is there', '', true],
  ['was searched on another day', 'ladder', false],
])('a folder that %s opens with what is held of it: "%s"', async (_, search, isShown) => {
  const { takeRequests } = await open({
    held: [storeSelectedFilters(searchFor(search)), page([file]), storeSelectedFilters(searchFor(''))],
  });
  expect(takeRequests()).toEqual([fetchResources({ folderId: ROOT_FOLDER_ID, isRefresh: isShown })]);
});
