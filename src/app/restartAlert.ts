import { reloadAppAsync } from 'expo';
import { Alert } from 'react-native';
import { t } from '@/i18n/i18n';
import { noteCrash } from '@/store/crashes';
import { getPersistor } from '@/store/current';
import { createTimeout } from '@/utils/createTimeout';
import { getErrorMessage } from '@/utils/errors';

/** The button has to work whatever became of the storage. */
const LONGEST_WRITE = 2000;

let isShown = false;

async function restart(): Promise<void> {
  try {
    await Promise.race([getPersistor()?.flush(), createTimeout(LONGEST_WRITE)]);
  } catch (error) {
    console.warn('What was pending is not written:', getErrorMessage(error));
  }
  await reloadAppAsync();
}

/** Stands outside the app's views, since these may be gone. One is enough, however many errors follow. */
export function showRestartAlert(): void {
  if (isShown) return;
  isShown = true;
  noteCrash().catch((error) => console.warn('The next start will not know of the crash:', getErrorMessage(error)));
  Alert.alert(t('unexpected_error_occurred'), t('something_went_wrong_with_your_learnings'), [
    { text: t('restart'), onPress: restart },
  ]);
}
