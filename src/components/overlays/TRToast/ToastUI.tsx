import { type ComponentType, useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';
import { useIsCovered } from '@/components/overlays/Layers/useIsCovered';
import { TOAST_ERROR, TOAST_INFO } from '@/services/toasts/ToastsService';
import { DeviceInsets } from '@/theme/DeviceInsets';
import { Spacing } from '@/theme/Spacing';
import { NavigationService } from '@/utils/navigation/NavigationService';
import { SCREENS_WITH_LOWER_BUTTON } from '@/utils/navigation/screenTables';
import { useValue } from '@/utils/value';
import type { ToastOptions } from './options';
import { ToastContainer } from './ToastContainer';
import type { QueuedToast, ShownToast } from './toastQueue';
import { TOAST_VIEWS, type ToastViewProps } from './toasts';

interface ToastUIProps extends ShownToast {
  show: (toast: QueuedToast) => void;
  hide: () => void;
  /** Views of further types, or others for the known ones. */
  config?: Record<string, ComponentType<ToastViewProps>>;
}

/**
 * Windows have their buttons at the lower edge, as many screens do, and a toast would keep the user from pressing them.
 * It goes to the top also when one of them opens later, and then stays there.
 */
function usePosition(isVisible: boolean, options: ToastOptions): ToastOptions['position'] {
  const [raised, setRaised] = useState<ToastOptions>();
  const screen = useValue(NavigationService.currentScreen) ?? '';
  const isInTheWay = useIsCovered() || SCREENS_WITH_LOWER_BUTTON.includes(screen);
  if (isVisible && isInTheWay && raised !== options) setRaised(options);
  return raised === options ? 'top' : options.position;
}

export function ToastUI({ isVisible, data: { message }, options, show, hide, config }: ToastUIProps) {
  const { type = TOAST_INFO, duration, messageStyle, onPress, props } = options;
  const views: Record<string, ComponentType<ToastViewProps> | undefined> = { ...TOAST_VIEWS, ...config };
  const ToastView = views[type];
  const position = usePosition(isVisible, options);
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
