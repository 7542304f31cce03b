import { inAppUpdate } from '@/platform/inAppUpdate';
import { DOWNLOADED, type UpdateStatus } from '@/platform/inAppUpdate/types';
import { AnalyticsService } from '@/services/AnalyticsService';
import { checkForInAppUpdate } from './checkForInAppUpdate';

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
  ['2.56.5', true, ['InAppUpdateVerify']],
  ['2.56.6', false, ['InAppUpdateVerify']],
  ['2.56.6', true, ['InAppUpdateVerify', 'InAppUpdateStart']],
  ['newest', true, ['InAppUpdateError']],
])('with %s as the oldest version, and %p from the store', async (minVersion, shouldUpdate, logged) => {
  jest.spyOn(inAppUpdate, 'check').mockResolvedValue({ shouldUpdate });
  await checkForInAppUpdate(minVersion);
  expect(events).toEqual(logged);
});

test('a store that does not answer is reported', async () => {
  jest.spyOn(inAppUpdate, 'check').mockRejectedValue(new Error('closed'));
  await checkForInAppUpdate('3.0.0');
  expect(events).toEqual(['InAppUpdateError']);
});

test('after two checks an update is installed once, when it is there', async () => {
  const install = jest.spyOn(inAppUpdate, 'install').mockResolvedValue();
  await checkForInAppUpdate('3.0.0');
  await checkForInAppUpdate('3.0.0');
  for (const status of [2, DOWNLOADED]) for (const listener of listeners) listener({ status });
  expect(install).toHaveBeenCalledTimes(1);
});
