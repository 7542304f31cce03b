import { createStackNavigator, type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { type ReactElement, useLayoutEffect } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import { ignoreSecondPress } from '@/components/overlays/Layers/secondPress';
import { NavigationService } from './NavigationService';
import { offeredSelector, type Route } from './route';

const Stack = createStackNavigator();

interface RouteStackProps {
  /** The stack opens with the first of them. */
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

/** The press that opens a page may be the first of two, and the second one is not meant for what lies there now. */
function OpenedPage({ children }: { children: ReactElement }) {
  useLayoutEffect(() => ignoreSecondPress(), []);
  return children;
}

/** A stack with transitions, out of its table. */
export function RouteStack({ routes, screenOptions = noHeaders, screenLayout }: RouteStackProps) {
  const offered = useSelector(offeredSelector(routes), shallowEqual);
  return (
    <Stack.Navigator
      screenOptions={screenOptions}
      screenLayout={(page) => <OpenedPage>{screenLayout?.(page) ?? page.children}</OpenedPage>}
    >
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
