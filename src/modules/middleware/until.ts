import { createTimeout } from '@/utils/createTimeout';

/** For tests: waits until something is so. */
export async function until(isSo: () => unknown): Promise<void> {
  while (!(await isSo())) await createTimeout(5);
}
