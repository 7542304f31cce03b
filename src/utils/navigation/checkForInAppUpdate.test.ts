import { version } from '@/config/version.json';
import { inAppUpdate } from '@/platform/inAppUpdate';
import { DOWNLOADED, type UpdateStatus } from '@/platform/inAppUpdate/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { checkForInAppUpdate } from './checkForInAppUpdate';

const NEWER = '1000.0.0';
const events: string[] = [];
const listeners = new Set<(status: UpdateStatus) => void>();

beforeEach(() => {
  events.length = 0;
  jest.spyOn(inAppUpdate, 'check').mockResolvedValue({ shouldUpdate: true });
  jest.spyOn(inAppUpdate, 'startFlexibleUpdate').mockResolvedValue();
  jest.spyOn(inAppUpdate, 'onStatus').mockImplementation((listener) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  });
});
AnalyticsService.addReceiver((name) => events.push(name));

test.each([
  [version, true, ['InAppUpdateVerify']],
  [NEWER, false, ['InAppUpdateVerify']],
  [NEWER, true, ['InAppUpdateVerify', 'InAppUpdateStart']],
  ['newest', true, ['InAppUpdateError']],
])('with %s as the oldest version, and %p from the store', async (minVersion, shouldUpdate, logged) => {
  jest.spyOn(inAppUpdate, 'check').mockResolvedValue({ shouldUpdate });
  await checkForInAppUpdate(minVersion);
  expect(events).toEqual(logged);
});

test('a store that does not answer is reported', async () => {
  jest.spyOn(inAppUpdate, 'check').mockRejectedValue(new Error('closed'));
  await checkForInAppUpdate(NEWER);
  expect(events).toEqual(['InAppUpdateError']);
});

test('after two checks an update is installed once, when it is there', async () => {
  const install = jest.spyOn(inAppUpdate, 'install').mockResolvedValue();
  await checkForInAppUpdate(NEWER);
  await checkForInAppUpdate(NEWER);
  for (const status of [2, DOWNLOADED]) for (const listener of listeners) listener({ status });
  expect(install).toHaveBeenCalledTimes(1);
});
