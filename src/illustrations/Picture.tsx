import { createElement, type PropsWithChildren, type ReactNode, useId } from 'react';
import { StyleSheet } from 'react-native';
import { Defs, Svg } from 'react-native-svg';
import type { SvgProps } from 'react-native-svg/lib/typescript/elements/Svg';

/** A drawing hears no presses: what can be pressed stands around it. */
export interface PictureProps extends Omit<SvgProps, 'hitSlop' | `on${string}`> {
  /** Asks of a photograph to fit its box whole. A drawing always does, and a page doesn't know the property. */
  resizeMode?: 'contain';
}

interface Props {
  canvas: { width: number; height: number };
  /** What the picture's caller gave: it goes over the defaults. */
  properties: PictureProps;
  /**
   * Draws the picture. A web page is one document, in which the first of two equal ids wins. So `id`, which differs
   * for every picture shown, goes before each name: `id={`${id}hill`}` and `fill={`url(#${id}hill)`}`.
   */
  children: (id: string) => ReactNode;
}

/** The root of every picture that has a size of its own. */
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

/** Holds gradients and clip paths. The package's types for the browser let its `Defs` have no children in a tag. */
export const Definitions = ({ children }: PropsWithChildren) => createElement(Defs, null, children);

const styles = StyleSheet.create({
  // In a browser a row would squeeze it.
  root: { flexShrink: 0 },
});
