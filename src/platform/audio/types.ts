import type { PlaybackStatus } from '@/platform/video/types';

// All times are in milliseconds.

export type SoundStatus = Omit<PlaybackStatus, 'isMuted'>;

export interface SoundListeners {
  /** Called some times a second while the sound plays, and at each change. Never before it is loaded. */
  onStatus: (status: SoundStatus) => void;
  /** For a sound that cannot be loaded, or not be played on. */
  onError: () => void;
}

export interface Sound {
  play(): void;
  pause(): void;
  seek(position: number): void;
  /** From 0 to 1. */
  setVolume(volume: number): void;
  /** To be called once nobody wants it any more. */
  close(): void;
}

/** Loads a sound, paused at its start. */
export type OpenSound = (uri: string, listeners: SoundListeners) => Sound;
