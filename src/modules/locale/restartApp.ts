import { reloadAppAsync } from 'expo';
import { getPersistor } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';

/** Milliseconds. Whatever became of the storage, the app has to start again. */
const LONGEST_WRITE = 2000;

/** Starts the app anew with all that the store holds now: a login may be only some moments old. */
export async function restartApp(): Promise<void> {
  try {
    await Promise.race([getPersistor()?.flush(), createTimeout(LONGEST_WRITE)]);
  } catch (error) {
    console.warn('What was pending is not written:', getErrorMessage(error));
  }
  await reloadAppAsync();
}
