import { useTheme } from '@react-navigation/native';
import type { ComponentType } from 'react';

type Theme = ReturnType<typeof useTheme>;

interface Themed {
  classes: Theme;
  styles: Theme;
}

/** Gives a component the classes that the navigator holds. */
export const withTheme = <Props extends object>(Component: ComponentType<Props & Themed>) =>
  function ComponentWithTheme(props: Props) {
    const theme = useTheme();
    return <Component {...props} classes={theme} styles={theme} />;
  };
