import { createElement, type PropsWithChildren, type ReactNode, useId } from 'react';
import { StyleSheet } from 'react-native';
import { Defs, Svg } from 'react-native-svg';
// The package's types for the browser leave it out.
import type { SvgProps } from 'react-native-svg/lib/typescript/elements/Svg';

export interface PictureProps extends SvgProps {
  /** What a photograph would need to fit its box. A drawing always fits so, and a page doesn't know the property. */
  resizeMode?: 'contain';
}

interface Props {
  canvas: { width: number; height: number };
  /** What the caller of the picture gave. It goes over the defaults. */
  properties: PictureProps;
  /**
   * Draws the picture. A web page is one document, in which the first of two equal ids wins: put `id`, which is
   * another for every picture shown, before each name, as in `id={`${id}hill`}` and `fill={`url(#${id}hill)`}`.
   */
  children: (id: string) => ReactNode;
}

/** The root of all pictures that have a size of their own. */
export function Picture({ canvas, properties, children }: Props) {
  const id = useId();
  const {
    width = canvas.width,
    height = canvas.height,
    fill = 'none',
    viewBox = `0 0 ${canvas.width} ${canvas.height}`,
    style,
    resizeMode,
    ...others
  } = properties;

  return (
    <Svg
      {...others}
      width={width}
      height={height}
      fill={fill}
      viewBox={viewBox}
      style={[styles.root, StyleSheet.flatten(style)]}
    >
      {children(id)}
    </Svg>
  );
}

/** Holds gradients and clip paths. It is the library's `Defs`, whose types for the browser know of no children. */
export const Definitions = ({ children }: PropsWithChildren) => createElement(Defs, null, children);

const styles = StyleSheet.create({
  // In a browser a row would squeeze it.
  root: { flexShrink: 0 },
});
