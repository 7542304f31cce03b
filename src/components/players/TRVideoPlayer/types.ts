import type { ReactNode, RefObject } from 'react';
import type { ActivityIndicatorProps, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { SubtitleTrack } from '@/modules/media/types';
import type { LoadOptions, PlaybackStatus, VideoHandle } from '@/platform/video/types';
import type { ErrorSeverity } from './constants';

export interface PlayerError {
  type: keyof typeof ErrorSeverity;
  message: string;
  obj: unknown;
  /** Another try would not help. The message tells learners why. */
  isFinal?: boolean;
}

export interface TRVideoPlayerProps {
  /** Another source counts from the next load on: owners who change it give a key. */
  videoProps: Pick<LoadOptions, 'isMuted' | 'isLooping'> & {
    source?: { uri?: string };
    /** As soon as the film is loaded. */
    shouldPlay?: boolean;
    /** Then no still picture is made. */
    isVideoAutoPlayEnabled?: boolean;
    /** In milliseconds. */
    startPosition?: number;
    /** Receives the film's handle. */
    ref?: RefObject<VideoHandle | null>;
  };
  errorCallback?: (error: PlayerError) => void;
  /** Called before the player goes by the status itself. */
  playbackCallback?: (status: PlaybackStatus) => void;
  /** A film that should start by itself does not: few browsers let one that can be heard. */
  onPlayRefused?: () => void;
  defaultControlsVisible?: boolean;
  /** Shows position and length. */
  timeVisible?: boolean;
  slider?: {
    visible?: boolean;
    minimumTrackColor?: string;
    maximumTrackColor?: string;
    thumbStyle?: StyleProp<ViewStyle>;
    style?: StyleProp<ViewStyle>;
  };
  /** Of the bar below the film. Its bottom padding also counts for the subtitles. */
  sliderContainerStyle?: ViewStyle;
  /** Of the times, and of the text of an error. */
  textStyle?: StyleProp<TextStyle>;
  activityIndicator?: Pick<ActivityIndicatorProps, 'size'> & { color?: string };
  /** Milliseconds in which the controls come and go. */
  animation?: { fadeInDuration?: number; fadeOutDuration?: number };
  style?: { width?: number; height?: number; videoBackgroundColor?: string };
  /** The owner fills the screen, and tells whether it does. Without it there is no button for that. */
  fullscreen?: {
    visible?: boolean;
    inFullscreen?: boolean;
    enterFullscreen: () => void;
    exitFullscreen: () => void;
  };
  /** At the top of the film. It comes and goes with the controls. */
  header?: ReactNode;
  settings?: { visible?: boolean };
  /** The owner has something of its own over the film, which follows the controls. */
  isOverlayHidden?: boolean;
  /** Shows it, or hides it again. */
  onShowOverlay?: () => void;
  isForwardingVideosRestricted?: boolean;
  subtitles?: SubtitleTrack[];
  testID?: string;
}
