import { device } from '@/platform/device';
import { backgroundColorOpacity, defaultColors } from '@/theme/colors';

export const PlaybackStates = {
  Playing: 'Playing',
  Paused: 'Paused',
  /** Waits for more of the film. */
  Buffering: 'Buffering',
  /** The last one: no press brings the film back. */
  Error: 'Error',
  Ended: 'Ended',
} as const;

export type PlaybackState = (typeof PlaybackStates)[keyof typeof PlaybackStates];

export const ErrorSeverity = {
  Fatal: 'Fatal',
  /** The film plays all the same. */
  NonFatal: 'NonFatal',
} as const;

/** For the bar below the film. */
export const BACKGROUND_COLOR = backgroundColorOpacity(defaultColors.black, 0.8);

/** Milliseconds that a press or a double tap goes on or back. */
export const SEEK_STEP = 10_000;

const isTablet = device.isTablet();

/** In points. */
export const SIZES = isTablet
  ? { playIcon: 80, barIcon: 38, seekIcon: 50, subtitleEdge: 64 }
  : { playIcon: 50, barIcon: 28, seekIcon: 40, subtitleEdge: 40 };

export const TAP_ZONES = isTablet
  ? { portrait: { width: 200, ripple: 700 }, landscape: { width: 250, ripple: 850 } }
  : { portrait: { width: 90, ripple: 400 }, landscape: { width: 110, ripple: 550 } };
