import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { RootState } from '@/store/current';
import type { ScreenProps } from './lazyScreen';

/** A line of a table of routes. */
export interface Route<Name extends string = string> {
  name: Name;
  component: ComponentType<ScreenProps>;
  options?: StackNavigationOptions;
  /** Without it everybody has the route. */
  isOffered?: (state: RootState) => unknown;
}

export const route = <Name extends string>(
  name: Name,
  component: Route['component'],
  options?: StackNavigationOptions,
  isOffered?: Route['isOffered'],
): Route<Name> => ({ name, component, options, isOffered });
