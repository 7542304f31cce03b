import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

/** Keeps its children in the part of the page that an open keyboard leaves free. */
export type AboveKeyboard = ComponentType<ViewProps>;

/** The company's logo, or the app's own. */
export type Logo = ComponentType<{ address?: string; size: number; testID: string }>;

/** Fills the page behind everything else. */
export type Backdrop = ComponentType<{ address: string }>;
