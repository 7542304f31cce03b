import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

/** Keeps its children in the part of the page that an open keyboard leaves free. */
export type AboveKeyboard = ComponentType<ViewProps>;
