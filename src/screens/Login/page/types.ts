import type { ComponentType } from 'react';

/** The company's logo, or the app's own. */
export type Logo = ComponentType<{ address?: string; size: number; testID: string }>;

/** Fills the page behind everything else. */
export type Backdrop = ComponentType<{ address: string }>;
