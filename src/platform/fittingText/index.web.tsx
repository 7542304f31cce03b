import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, type TextStyle } from 'react-native';
import { SIZES } from './sizes';
import type { FittingTextComponent } from './types';

/** Of a single line, or of the longest word. Spaces at the ends of lines don't count. */
function measureLongest(element: HTMLElement, isLine: boolean): number {
  const range = document.createRange();
  range.selectNodeContents(element);
  if (isLine) return range.getBoundingClientRect().width;
  return Math.max(...Array.from(range.getClientRects(), ({ width }) => width));
}

function fitLetters(element: HTMLElement, { fontSize = 0, lineHeight }: TextStyle, isLine: boolean): void {
  // A hidden text is measured when it shows.
  if (element.clientWidth === 0) return;

  const current = getComputedStyle(element);
  const write = (name: 'fontSize' | 'lineHeight' | 'overflowWrap', value: string) => {
    // Each change has the browser lay out the page anew, also one that changes nothing to see.
    if (current[name] !== value) element.style[name] = value;
  };
  // Where lines are missing, the text is higher than its room.
  const isWhole = () =>
    element.scrollHeight < element.clientHeight + fontSize / 2 &&
    measureLongest(element, isLine) < element.getBoundingClientRect().width + 0.1;

  write('overflowWrap', 'normal');
  const size = SIZES.find((candidate) => {
    write('fontSize', `${candidate * fontSize}px`);
    // Small letters on lines of the old height would fall apart.
    if (lineHeight && !isLine) write('lineHeight', `${candidate * lineHeight}px`);
    return isWhole();
  });
  if (!size) write('overflowWrap', 'break-word');
}

export const FittingText: FittingTextComponent = ({ style, ...props }) => {
  const text = useRef<Text & HTMLElement>(null);
  const look = StyleSheet.flatten(style);
  const fit = () => {
    if (text.current && look.fontSize) fitLetters(text.current, look, props.numberOfLines === 1);
  };
  useLayoutEffect(fit);
  return <Text {...props} ref={text} onLayout={fit} style={[WITHIN_ROOM, style]} />;
};

/** A long word would widen the text, and not be missed. */
const WITHIN_ROOM: object = { minWidth: 0, maxWidth: '100%', overflowWrap: 'normal' };
