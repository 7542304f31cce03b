import { type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import type { TagProps } from '../types';
import { OptionsContext } from './options';

/** As wide as the text may be. */
export function MediaBox({ style, children }: Pick<TagProps, 'style'> & { children: ReactNode }) {
  const { width } = useContext(OptionsContext);
  return <View style={[style, { width, height: undefined, maxWidth: '100%', aspectRatio: 16 / 9 }]}>{children}</View>;
}
