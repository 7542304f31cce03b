import { type ComponentType, useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import { TOAST_ERROR, TOAST_INFO } from '@/services/toasts/ToastsService';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { ToastContainer } from './ToastContainer';
import type { QueuedToast, ShownToast } from './toastQueue';
import { TOAST_VIEWS, type ToastViewProps } from './toasts';

interface ToastUIProps extends ShownToast {
  show: (toast: QueuedToast) => void;
  hide: () => void;
  /** Views of further types, or others for the known ones. */
  config?: Record<string, ComponentType<ToastViewProps>>;
}

export function ToastUI({ isVisible, data: { message }, options, show, hide, config }: ToastUIProps) {
  const { type = TOAST_INFO, position, duration, messageStyle, onPress, props } = options;
  const views: Record<string, ComponentType<ToastViewProps> | undefined> = { ...TOAST_VIEWS, ...config };
  const ToastView = views[type];
  const bottomOffset = options.isBottomBarVisible
    ? options.bottomOffset
    : DeviceInsets.getBottomSpace() + Spacing.VERTICAL_PADDING;

  // Phones are told; browsers see by themselves what appears.
  useEffect(() => {
    if (isVisible && message) AccessibilityInfo.announceForAccessibility(message);
  }, [isVisible, message]);

  return (
    <ToastContainer
      isVisible={isVisible}
      isUrgent={type === TOAST_ERROR}
      position={position}
      topOffset={options.topOffset}
      bottomOffset={bottomOffset}
      keyboardOffset={options.keyboardOffset}
      swipeable={options.swipeable}
      hide={hide}
    >
      {ToastView && (
        <ToastView {...{ position, type, duration, isVisible, message, messageStyle, show, hide, onPress, props }} />
      )}
    </ToastContainer>
  );
}
