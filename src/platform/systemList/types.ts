import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface SystemListProps {
  labels: readonly string[];
  /** Of the chosen entry; -1 while none is. */
  position: number;
  onPick: (position: number) => void;
  /** An empty first entry stands for "none": without it, the system takes the first one for chosen. */
  hasNone: boolean;
  isEnabled: boolean;
  hasError?: boolean;
  /** What a screen reader speaks. */
  label?: string;
  onFocus?: () => void;
  onBlur?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The system's own list, of which one entry is chosen. On iOS it is a wheel. */
export type SystemList = ComponentType<SystemListProps>;
