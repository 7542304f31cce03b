import type { StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { RootState } from '@/store/current';
import { restoreSlices } from '@/store/initStore';
import { type LazyScreen, lazyScreen, type ScreenFile, type ScreenProps } from './lazyScreen';
import type { RouteName, RouteParams } from './routeParams';

/** The presets come with the stack that has transitions. */
export type ScreenOptions = StackNavigationOptions | ((presets: typeof TransitionPresets) => StackNavigationOptions);

/** A line of a table of routes. */
export interface Route<Name extends RouteName = RouteName> {
  name: Name;
  component: ComponentType<ScreenProps> & Partial<Pick<LazyScreen, 'preload'>>;
  options?: ScreenOptions;
  /** Without it everybody has the route. */
  isOffered?: (state: RootState) => unknown;
  /** Each id has a page of its own. Without it a link from one to another only changes the open page. */
  getId?(route: { params?: object }): string;
}

export const route = <Name extends RouteName>(
  name: Name,
  component: Route['component'],
  options?: ScreenOptions,
): Route<Name> => ({ name, component, options });

/** A route whose screen comes when somebody goes there. It finds all slices as the device holds them. */
export const lazyRoute = <Name extends RouteName>(
  name: Name,
  load: () => Promise<ScreenFile>,
  options?: ScreenOptions,
) =>
  route(
    name,
    lazyScreen(() => restoreSlices().then(load)),
    options,
  );

/** A route for some users only. */
export const routeIf = <Name extends RouteName>(isOffered: Route['isOffered'], line: Route<Name>): Route<Name> => ({
  ...line,
  isOffered,
});

/** A route with a page of its own for each course, session or the like. */
export const routeById = <Name extends RouteName>(
  getId: (params: RouteParams[Name]) => number | string,
  line: Route<Name>,
): Route<Name> => ({ ...line, getId: ({ params }: { params: RouteParams[Name] }) => String(getId(params)) });

/** The routes that this user has. To be compared by their elements. */
export const offeredSelector =
  <Line extends Route>(routes: readonly Line[]) =>
  (state: RootState): Line[] =>
    routes.filter(({ isOffered }) => !isOffered || isOffered(state));
