import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface KnobProps {
  /** How far it stands from its place at the start of the track. */
  offset: number;
  /** Milliseconds that it takes to another offset. */
  duration: number;
  useNativeDriver: boolean;
  /** The knob slides to its first offset as well. */
  startsSliding: boolean;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}
