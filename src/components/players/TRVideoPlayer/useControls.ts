import { useEffect, useEffectEvent, useState } from 'react';
import { Animated } from 'react-native';
import { Metrics } from '@/theme/Metrics';
import type { TRVideoPlayerProps } from './types';

/** Milliseconds after which they go by themselves. */
const SHOWN_TIME = 2775;

/** Milliseconds for which a film may wait for its file unseen. After a jump it does so for a moment. */
const PATIENCE = 1000;

interface Options
  extends Pick<TRVideoPlayerProps, 'animation' | 'defaultControlsVisible' | 'isOverlayHidden' | 'onShowOverlay'> {
  /** While it plays the film wants to be seen. */
  mayHide: boolean;
  /** Whether it should play, and waits for more of its file. */
  isWaiting: boolean;
  /** What gives the controls some more time when it changes. */
  isFullscreen: boolean;
}

/** What lies over the film, and when. */
export function useControls({
  animation: {
    fadeInDuration = Metrics.FADE_ANIMATION_DURATION,
    fadeOutDuration = Metrics.FADE_ANIMATION_DURATION,
  } = {},
  defaultControlsVisible = true,
  isOverlayHidden = false,
  onShowOverlay,
  mayHide,
  isWaiting,
  isFullscreen,
}: Options) {
  const [isVisible, setVisible] = useState(defaultControlsVisible);
  const [opacity] = useState(() => new Animated.Value(defaultControlsVisible ? 1 : 0));

  const fade = (willBeVisible: boolean) => {
    // The owner's part goes along.
    if (isOverlayHidden === willBeVisible) onShowOverlay?.();
    Animated.timing(opacity, {
      toValue: willBeVisible ? 1 : 0,
      duration: willBeVisible ? fadeInDuration : fadeOutDuration,
      useNativeDriver: true,
    }).start(({ finished }) => {
      if (finished) setVisible(willBeVisible);
    });
  };

  const show = useEffectEvent(() => fade(true));
  // The spinner is one of them. Without it the app would seem to hang.
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => show(), PATIENCE);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  const hide = useEffectEvent(() => fade(false));
  // biome-ignore lint/correctness/useExhaustiveDependencies: Each of these changes gives them their full time again.
  useEffect(() => {
    if (!isVisible || !mayHide) return;
    const timer = setTimeout(() => hide(), SHOWN_TIME);
    return () => clearTimeout(timer);
  }, [isVisible, mayHide, isOverlayHidden, isFullscreen]);

  return {
    isVisible,
    opacity,
    show: () => fade(true),
    toggle: () => fade(!isVisible),
  };
}
