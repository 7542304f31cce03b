import type { ComponentType, ReactNode } from 'react';
import type { ViewProps } from 'react-native';

/** How something comes onto the page: from how many points below, and from which opacity. */
export const ENTRANCES = {
  slide: { way: 240, opacity: 1 },
  rise: { way: 480, opacity: 0 },
  fade: { way: 0, opacity: 0 },
  none: { way: 0, opacity: 1 },
} as const;

/** Of the system's own animations. */
export const DEFAULT_DURATION = 500;

export type EntranceName = keyof typeof ENTRANCES;

/** Shows its children once, in motion. */
export type Entrance = ComponentType<ViewProps & { kind: EntranceName; duration?: number }>;

/** Fades its children in and out. While they cannot be seen, they cannot be reached either. */
export type Fading = ComponentType<ViewProps & { isVisible: boolean }>;

/** What grows and shrinks without end, and how small it gets. */
export const PULSES = { text: 0.85, ball: 0.3 } as const;

export type PulseName = keyof typeof PULSES;

export type Pulsing = ComponentType<{ kind: PulseName; delay?: number; children: ReactNode }>;
