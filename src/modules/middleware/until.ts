import type { RootState } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';

/** For tests: waits until something is so. */
export async function until(isSo: () => unknown): Promise<void> {
  while (!(await isSo())) await createTimeout(5);
}

/** The same, until no flag tells of work that is under way. */
export const untilQuiet = (store: { getState: () => RootState }): Promise<void> =>
  until(() =>
    Object.entries(store.getState().flags).every(
      ([name, value]) => value !== true || name.includes('ERROR') || !/LOADING|REFRESH/.test(name),
    ),
  );
