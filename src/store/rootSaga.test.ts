/*
 * Checks that workflows started late first get, in order, what was dispatched since the last
 * clearStore, and then hear each new action live.
 */
import { createAction } from '@reduxjs/toolkit';
import { takeEvery } from 'redux-saga/effects';
import { clearStore } from '@/modules/authentication/actions';
import { launchRecord } from '@/platform/launch';
import { getStore } from './current';
import { initStore } from './initStore';
import { rootSaga, startWorkflows } from './rootSaga';

jest.mock('@/platform/pictures', () => ({ cacheImage: jest.fn() }));

launchRecord.build.PLATFORM_URL = 'http://localhost';

test('workflows that come later hear what has happened in this session, and from then on each action once', () => {
  initStore(rootSaga);
  const open = createAction<string>('page/open');
  const heard: string[] = [];
  const lists = [[takeEvery(open, ({ payload }: ReturnType<typeof open>) => void heard.push(payload))]];

  getStore()?.dispatch(open('by the former user'));
  getStore()?.dispatch(clearStore());
  getStore()?.dispatch(open('early'));
  startWorkflows(lists);
  // The second start finds nothing left in missed and returns; if it ran the lists again, 'late'
  // would be heard twice.
  startWorkflows(lists);
  getStore()?.dispatch(open('late'));
  expect(heard).toEqual(['early', 'late']);
});
