import { type TranslationKey, t } from '@/i18n/i18n';
import { downloadOriginalDocument } from '@/modules/documents/actions';
import { downloadSessions } from '@/modules/sessions/actions';
import { watchEvery } from '@/modules/workflows/watchers';
import { ToastsService } from '@/services/toasts/ToastsService';
import { downloadAllSteps, downloadStep } from '../actions';

const refuse = (reason: TranslationKey) => () => ToastsService.showError(t(reason));

/** Nothing of a course can be kept on the device yet, and whoever asks for it is told so. */
export const downloadSagas = [
  watchEvery(downloadStep, refuse('downloads.single_step_download_error')),
  watchEvery(downloadAllSteps, refuse('the_selected_steps_couldn’t_be_downloaded')),
  watchEvery(downloadSessions, refuse('something_went_wrong')),
  watchEvery(downloadOriginalDocument, refuse('something_went_wrong')),
];
