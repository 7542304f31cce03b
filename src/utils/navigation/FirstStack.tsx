import {
  createNavigatorFactory,
  type NavigationProp,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Route } from './route';
import { type HeaderRenderer, screenOptionsFunction } from './screenOptions';

interface Options {
  title?: string;
  header?: HeaderRenderer;
  headerShown?: boolean;
}

interface SceneProps {
  options: Options;
  navigation: Pick<NavigationProp<ParamListBase>, 'canGoBack'>;
  isFocused: boolean;
  children: ReactNode;
}

const Scene = ({ options, navigation, isFocused, children }: SceneProps) => (
  <View style={[styles.scene, !isFocused && styles.hidden]} aria-hidden={!isFocused}>
    {options.headerShown !== false && options.header?.({ options, navigation })}
    <View role="main" style={styles.screen}>
      {children}
    </View>
  </View>
);

function Navigator({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    Options,
    Record<string, never>
  >(StackRouter, { children, screenOptions: screenOptionsFunction });

  return (
    <NavigationContent>
      <View style={styles.stack}>
        {state.routes.map(({ key }, index) => {
          const descriptor = descriptors[key];
          return (
            descriptor && (
              <Scene
                key={key}
                options={descriptor.options}
                navigation={descriptor.navigation}
                isFocused={index === state.index}
              >
                {descriptor.render()}
              </Scene>
            )
          );
        })}
      </View>
    </NavigationContent>
  );
}

const Stack = createNavigatorFactory(Navigator)();

/** The stack of the first page. It knows no transitions: these weigh more than the whole sign-in. */
export const FirstStack = ({ routes }: { routes: readonly Route[] }) => (
  <Stack.Navigator>
    {routes.map(({ name, component, options }) => (
      <Stack.Screen key={name} name={name} component={component} options={options} />
    ))}
  </Stack.Navigator>
);

const styles = StyleSheet.create({
  // Leaves the lower edge to the notice that there is no network.
  stack: { flex: 1 },
  scene: StyleSheet.absoluteFill,
  screen: { flex: 1 },
  hidden: { display: 'none' },
});
