import {
  createNavigatorFactory,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { type ReactNode, useLayoutEffect } from 'react';
import { loginStack } from './loginStack';
import { routes } from './routes';
import { Scene } from './Scene';
import { type HeaderRenderer, screenOptionsFunction } from './screenOptions';

interface Options {
  title?: string;
  header?: HeaderRenderer;
  headerShown?: boolean;
}

function Navigator({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    Options,
    Record<string, never>
  >(StackRouter, { children, screenOptions: screenOptionsFunction });

  // Before the next frame: the login page shows as soon as nothing covers it.
  useLayoutEffect(() => loginStack.set(state), [state]);

  return (
    <NavigationContent>
      {state.routes.map(({ key }, index) => {
        const { options, navigation, render } = descriptors[key] ?? {};
        const header = options?.headerShown !== false && navigation && options?.header?.({ options, navigation });
        return (
          <Scene key={key} isOpen={index === state.index} header={header}>
            {render?.()}
          </Scene>
        );
      })}
    </NavigationContent>
  );
}

const Stack = createNavigatorFactory(Navigator)();

/** The stack above the login page. It knows no transitions: these weigh more than the whole sign-in. */
export const FirstStack = () => (
  <Stack.Navigator>
    {routes.signedOut.map(({ name, component, options }) => (
      <Stack.Screen key={name} name={name} component={component} options={options} />
    ))}
  </Stack.Navigator>
);
