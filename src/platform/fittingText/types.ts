import type { ComponentType } from 'react';
import type { TextProps } from 'react-native';

/** Its letters are smaller where a word would break in two, or where the text would lose its end. */
export type FittingTextComponent = ComponentType<TextProps>;
