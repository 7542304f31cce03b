/*
 * Checks which action names the flags reducer accepts, and how a complex flag adds, replaces and
 * drops its entries.
 */
import { storeComplexFlag } from './actions';
import { flagsReducer } from './reducer';

test.each([
  ['IS_LOADING_MORE', true],
  ['SKILLS_12_HAS_LOADED_ALL', true],
  ['STOP_STEP_TRACKING', true],
  ['LOADING', false],
  ['talk_loading', false],
  ['TALKS_REFRESH', false],
])('the name %s alone decides that it is a flag: %p', (name, isFlag) => {
  // The stored value is null here, so only the presence of the key tells a written flag from an
  // ignored action.
  expect(name in flagsReducer({}, { type: name, payload: { value: null } })).toBe(isFlag);
});

test('a complex flag keeps the last entry of each file until the file is done', () => {
  const progress = [
    storeComplexFlag('FILE_UPLOAD_LOADING', 'a.pdf', { value: true, percentage: 40 }),
    storeComplexFlag('FILE_UPLOAD_LOADING', 'b.pdf', { value: true, percentage: 10 }),
    storeComplexFlag('FILE_UPLOAD_LOADING', 'a.pdf', { value: true }),
  ];
  // The later entry for a.pdf replaces the former one whole: its percentage of 40 is gone, not
  // merged.
  const uploading = progress.reduce(flagsReducer, {});
  expect(uploading.FILE_UPLOAD_LOADING).toEqual({ 'a.pdf': { value: true }, 'b.pdf': { value: true, percentage: 10 } });

  const done = flagsReducer(uploading, storeComplexFlag('FILE_UPLOAD_LOADING', 'a.pdf', { value: false }));
  expect(done.FILE_UPLOAD_LOADING).toEqual({ 'b.pdf': { value: true, percentage: 10 } });
});
