import { createStackNavigator, type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import type { ReactElement } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { NavigationService } from './NavigationService';
import { offeredSelector, type Route } from './route';

const Stack = createStackNavigator();

interface RouteStackProps {
  /** It opens with the first of them. */
  routes: readonly Route[];
  screenOptions?: StackNavigationOptions | ((props: { route: { name: string } }) => StackNavigationOptions);
  /** Around each screen. */
  screenLayout?: (props: { route: { name: string }; children: ReactElement }) => ReactElement;
}

/** Without a header the title is the browser's. */
const noHeaders: RouteStackProps['screenOptions'] = ({ route }) => ({
  title: NavigationService.getScreenTitle(route),
  headerShown: false,
});

/** A stack with transitions, out of its table. */
export function RouteStack({ routes, screenOptions = noHeaders, screenLayout }: RouteStackProps) {
  const offered = useSelector(offeredSelector(routes), shallowEqual);
  return (
    <Stack.Navigator screenOptions={screenOptions} screenLayout={screenLayout}>
      {offered.map(({ name, component, options, getId }) => (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          getId={getId}
          options={typeof options === 'function' ? options(TransitionPresets) : options}
        />
      ))}
    </Stack.Navigator>
  );
}

/** A screen that is a stack of its own. */
export const stackScreen = (routes: RouteStackProps['routes']) => () => <RouteStack routes={routes} />;
