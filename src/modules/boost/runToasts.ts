import { TOAST_DURATION, ToastsService } from '@/services/toasts/ToastsService';

/** At the top: the buttons of a run stand at the bottom. */
export const showRunFailure = (text: string): void => ToastsService.showError(text, TOAST_DURATION, true);
