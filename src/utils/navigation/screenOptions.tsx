import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { type ReactNode, useLayoutEffect } from 'react';
import { type HeaderOptions, NavigationHeader } from './NavigationHeader';
import { NavigationService } from './NavigationService';

// This file knows no route, so that screens may import it.

/** What a stack tells about the screen below the header. */
export type HeaderRenderer = (props: {
  options: { title?: string };
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack'>;
}) => ReactNode;

const drawHeader =
  (chosen?: HeaderOptions): HeaderRenderer =>
  ({ options, navigation }) => (
    <NavigationHeader title={options.title} canGoBack={navigation.canGoBack()} {...chosen} />
  );

/** What all screens of a stack have in common. */
export const screenOptionsFunction = ({ route }: { route: { name: string; params?: { title?: string } } }) =>
  ({
    title: NavigationService.getScreenTitle(route),
    header: drawHeader(),
    headerMode: 'screen',
    animation: 'fade',
    // A fade has a pull downwards for its own, and whoever pulls a list at its first row would close the page.
    gestureDirection: 'horizontal',
    // In a browser it would grow with its content, and nothing in it would scroll.
    cardStyle: { flex: 1 },
  }) satisfies StackNavigationOptions;

/** Changes the header while the screen is shown. */
export function useHeader(chosen: HeaderOptions): void {
  const { setOptions } = useNavigation();
  useLayoutEffect(() => {
    setOptions({ header: drawHeader(chosen), ...(chosen.title !== undefined && { title: chosen.title }) });
  }, [setOptions, chosen]);
}
