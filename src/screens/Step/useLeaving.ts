import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Alert, BackHandler } from 'react-native';
import { t } from '@/i18n/i18n';
import { useKeyboard } from '@/platform/keyboard';
import { doNothing } from '@/utils/doNothing';
import { holdPage, leavePage } from '@/utils/leavePage';
import { NavigationService } from '@/utils/navigation/NavigationService';
import type { Navigate, NavigationForwardAction } from './types';

interface Leaving {
  /** Whether the learner would lose the time spent on the step. */
  mustAsk: () => boolean;
  /** Called when the learner is asked. */
  onAsk: () => void;
  /** Called when it is settled that the learner leaves. */
  onLeave: () => void;
}

/** Links, also those in the page's own text, and notifications lead to other pages only through this one. */
function useHeldPage(leaveFirst: (navigate: Navigate) => void): void {
  const leave = useEffectEvent(leaveFirst);
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? holdPage((navigate) => leave(navigate)) : undefined), [isFocused]);
}

/**
 * For a page that keeps no draft: a link or a notification asks before it throws away what was drawn or written, and waits
 * for the end of what is being sent.
 */
export function useUnsavedWork(isUnsaved: boolean, isBeingSent = false): void {
  const [heldBack, setHeldBack] = useState<Navigate>();
  useHeldPage((navigate) => {
    if (isBeingSent) return setHeldBack(() => navigate);
    if (!isUnsaved) return navigate();
    return Alert.alert(t('are_you_leaving'), '', [
      { text: t('cancel'), style: 'cancel' },
      { text: t('exit'), onPress: navigate },
    ]);
  });
  useEffect(() => {
    if (isBeingSent || !heldBack) return;
    setHeldBack(undefined);
    leavePage(heldBack);
  }, [isBeingSent, heldBack]);
}

/** Every way out of a step: a player's last work is done first, and whoever would lose something is asked. */
export function useLeaving({ mustAsk, onAsk, onLeave }: Leaving) {
  const forwardAction = useRef<NavigationForwardAction | undefined>(undefined);
  const [heldBack, setHeldBack] = useState<Navigate>();

  const go = (navigate: Navigate) => {
    onLeave();
    if (forwardAction.current) forwardAction.current(navigate);
    else navigate();
  };
  const leave = (navigate: Navigate) => {
    if (!mustAsk()) return go(navigate);
    setHeldBack(() => navigate);
    return onAsk();
  };
  useHeldPage(leave);

  return {
    isAsking: heldBack !== undefined,
    leave,
    goOn: () => {
      setHeldBack(undefined);
      if (heldBack) go(heldBack);
    },
    stay: () => setHeldBack(undefined),
    setNavigationForwardAction: (action?: NavigationForwardAction) => {
      forwardAction.current = action;
    },
  };
}

/** The phone's button, the browser's and Escape do the same as the one in the header, unless another page lies above. */
export function useBackButton(onBack: () => void): void {
  const { isFocused } = useNavigation();
  const goBack = useEffectEvent(() => {
    const isInView = isFocused();
    if (isInView) onBack();
    return isInView;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => goBack());
    return () => subscription.remove();
  }, []);
}

/** For a page with answers that Back would throw away. A logout and the run's own end close it all the same. */
export function useLeavingAnswers(mustAsk: boolean) {
  const { closeKeyboard } = useKeyboard();
  // A field that has the focus again after the question would bring its card back.
  const { isAsking, leave, goOn, stay } = useLeaving({
    mustAsk: () => mustAsk,
    onAsk: closeKeyboard,
    onLeave: doNothing,
  });
  const goBack = () => leave(NavigationService.goBack);
  useBackButton(goBack);
  const { setOptions } = useNavigation();
  useLayoutEffect(() => {
    // Nobody is asked after a swipe.
    setOptions({ gestureEnabled: mustAsk ? false : undefined });
  }, [setOptions, mustAsk]);
  return { isAsking, goBack, goOn, stay };
}
