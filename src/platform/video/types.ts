import type { ComponentType, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { PictureSource } from '@/platform/pictures/types';

// All times are in milliseconds.

export interface VideoSource {
  uri: string;
  /** Says that a stream lies there, for an address that does not end so itself. */
  extension?: 'm3u8';
}

export interface LoadOptions {
  isMuted?: boolean;
  isLooping?: boolean;
  /** Where the film begins. */
  position?: number;
}

export interface PlaybackStatus {
  position: number;
  /** Absent for what is sent live. */
  duration?: number;
  isPlaying: boolean;
  /** Waits for more of the film. */
  isBuffering: boolean;
  isMuted: boolean;
  /** True once, at the end of a film that does not begin again by itself. */
  didJustFinish: boolean;
}

export interface VideoHandle {
  /**
   * Puts a film, paused, in the place of the former one. Null when it cannot be played, which `onError` tells, and for a
   * view that has gone or has been given another film meanwhile.
   */
  load(source: VideoSource, options?: LoadOptions): Promise<PlaybackStatus | null>;
  /** False when the film does not start: a browser lets none be heard before the first press. */
  play(): Promise<boolean>;
  pause(): void;
  /** Pauses, at the start. */
  stop(): void;
  seek(position: number): void;
  /** 1 is as it was filmed. The voices keep their pitch. Each film begins with 1. */
  setRate(rate: number): void;
  /** Shows the film alone, with the system's controls. False when the system refuses. */
  enterFullscreen(): Promise<boolean>;
}

export interface VideoViewProps {
  ref?: Ref<VideoHandle>;
  /** Shown whole until the film's own first picture is there. */
  poster?: PictureSource;
  /** Those of the system. */
  useNativeControls?: boolean;
  /** Called some four times a second while the film plays, and at each change. Never before a film is loaded. */
  onStatus?: (status: PlaybackStatus) => void;
  /**
   * For a film that cannot be loaded, or not be played on. The text is for users, where there is one. It is final for a kind
   * of film that this device does not play: another try would not help.
   */
  onError?: (message?: string, isFinal?: boolean) => void;
  /** Called when the first picture of a film shows. */
  onFirstPicture?: () => void;
  onFullscreenChange?: (isFullscreen: boolean) => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  'aria-label'?: string;
}

/** Shows a film whole in its box. What it plays, it is told through its handle. */
export type VideoView = ComponentType<VideoViewProps>;

/** Makes the films of the app heard: also on a silenced phone, by the loudspeaker, and without other apps. */
export type PrepareSound = () => Promise<void>;

/** The address of a still picture from a film's start. Null without a film, nothing when it cannot be made. */
export type GenerateThumbnail = (uri: string) => Promise<string | null | undefined>;
