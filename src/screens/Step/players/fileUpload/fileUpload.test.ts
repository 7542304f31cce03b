import { getUploadState } from '@/components/uploads/UploadedFile/uploadState';
import type { UploadProgress } from '@/modules/media/types';
import type { UploadedFile } from '@/modules/steps/types';
import { isFileOnTime, showDeadline } from './deadline';
import { hasFailedBefore } from './hasFailedBefore';

const NOON = '2026-07-01 12:00:00';
const TIME = 'DD HH:mm';

test.each([
  ['Europe/Paris', 'Asia/Tokyo', '01 19:00'],
  ['America/New_York', 'Europe/Paris', '01 18:00'],
  // Without a zone it is meant as the learner's clocks show it.
  [null, 'Asia/Tokyo', '01 12:00'],
  [null, '', '01 12:00'],
])('noon in %p is shown to a learner in %p as %s', (deadlineTimezone, userTimezone, shown) => {
  expect(showDeadline({ deadline: NOON, deadlineTimezone }, userTimezone, TIME)).toBe(shown);
});

test.each([
  ['2026-07-01 18:59:59', true],
  ['2026-07-01 19:00:00', false],
])('a file of %s by clocks in Tokyo came in time for noon in Paris: %p', (sentDate, isOnTime) => {
  expect(isFileOnTime(sentDate, { deadline: NOON, deadlineTimezone: 'Europe/Paris' }, 'Asia/Tokyo')).toBe(isOnTime);
});

const FAILED = { value: true, isRetry: true };

test.each<[Partial<UploadedFile>, UploadProgress | undefined, isPending: boolean, string]>([
  [{}, undefined, true, 'waiting'],
  [{}, { value: true, percentage: 0 }, true, 'sending'],
  [{ url: 'a' }, undefined, false, 'ready'],
  [{}, FAILED, false, 'failed'],
  [{}, { value: true, hasError: true }, false, 'failed'],
  // The app was closed meanwhile: no flag is left.
  [{}, undefined, false, 'failed'],
  [{ isRetry: true }, undefined, false, 'failed'],
  // The upload is tried again.
  [{ isRetry: true }, FAILED, true, 'waiting'],
])('a file %j with progress %j (pending %p) is %s', (record, progress, isPending, state) => {
  const file = { uri: 'blob:a', fileName: 'a', type: 'document', ...record } as const;
  expect(getUploadState({ hasFailed: hasFailedBefore(file), progress, isPending })).toBe(state);
});
