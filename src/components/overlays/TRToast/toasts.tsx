import { TOAST_ERROR, TOAST_INFO, TOAST_SUCCESS } from '@/services/toasts/ToastsService';
import { defaultColors } from '@/theme/colors';
import type { IconName } from '@/theme/icons/names';
import { BaseToast, type BaseToastProps } from './BaseToast';
import type { ToastOptions } from './options';
import type { QueuedToast } from './toastQueue';

export interface ToastViewProps
  extends Pick<ToastOptions, 'position' | 'type' | 'duration' | 'messageStyle' | 'onPress' | 'props'> {
  isVisible: boolean;
  message?: string;
  show: (toast: QueuedToast) => void;
  hide: () => void;
}

type Look = Pick<BaseToastProps, 'icon' | 'mainColor' | 'textColor' | 'loadingColor'>;

const colors = defaultColors.toast;

export const TOAST_SUCCESS_ICON: IconName = 'fa-solid fa-circle-check';
export const TOAST_ERROR_ICON: IconName = 'fa-solid fa-triangle-exclamation';
export const TOAST_INFO_ICON: IconName = 'fa-solid fa-circle-info';

const createToast = (backgroundColor: string, look: Look) => (props: ToastViewProps) => (
  <BaseToast style={{ backgroundColor, borderColor: look.mainColor }} {...props} {...look} />
);

export const SuccessToast = createToast(colors.successBackground, {
  icon: TOAST_SUCCESS_ICON,
  mainColor: colors.success,
  textColor: colors.successText,
  loadingColor: colors.successLoading,
});

export const ErrorToast = createToast(colors.dangerBackground, {
  icon: TOAST_ERROR_ICON,
  mainColor: colors.danger,
  textColor: colors.dangerText,
  loadingColor: colors.dangerLoading,
});

export const InfoToast = createToast(colors.infoBackground, {
  icon: TOAST_INFO_ICON,
  mainColor: colors.info,
  textColor: colors.infoText,
  loadingColor: colors.infoLoading,
});

/** By the type of the toast. */
export const TOAST_VIEWS = { [TOAST_SUCCESS]: SuccessToast, [TOAST_ERROR]: ErrorToast, [TOAST_INFO]: InfoToast };
