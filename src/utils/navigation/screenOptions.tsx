import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationOptions, StackNavigationProp } from '@react-navigation/stack';
import { useLayoutEffect } from 'react';
import { type HeaderOptions, NavigationHeader } from './NavigationHeader';
import { NavigationService } from './NavigationService';

// This file knows no route, so that screens may import it.

const drawHeader =
  (chosen?: HeaderOptions): StackNavigationOptions['header'] =>
  ({ options, navigation }) => (
    <NavigationHeader title={options.title} canGoBack={navigation.canGoBack()} {...chosen} />
  );

/** What all screens of a stack have in common. */
export const screenOptionsFunction = ({
  route,
}: {
  route: { name: string; params?: { title?: string } };
}): StackNavigationOptions => ({
  title: NavigationService.getScreenTitle(route),
  header: drawHeader(),
  headerMode: 'screen',
  animation: 'fade',
});

/** Changes the header while the screen is shown. */
export function useHeader(chosen: HeaderOptions): void {
  const { setOptions } = useNavigation<StackNavigationProp<ParamListBase>>();
  useLayoutEffect(() => {
    setOptions({ header: drawHeader(chosen), ...(chosen.title !== undefined && { title: chosen.title }) });
  }, [setOptions, chosen]);
}
