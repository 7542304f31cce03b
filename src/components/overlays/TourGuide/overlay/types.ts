import type { StyleProp, ViewStyle } from 'react-native';
import type { TooltipComponent, TooltipLabels } from '../types';

/** How all tours look. What a zone says of itself counts more. */
export interface TourLook {
  tooltipComponent: TooltipComponent;
  /** Of the view around the tooltip. */
  tooltipStyle: StyleProp<ViewStyle>;
  labels: TooltipLabels;
  /** Milliseconds. */
  animationDuration: number;
  backdropColor: string;
  /** Whether the app is drawn beneath the status bar, as what it measures says. */
  androidStatusBarVisible: boolean;
  maskOffset: number;
  borderRadius: number;
  /** Moves every zone down. */
  verticalOffset: number;
  /** Nothing but the tooltip can be touched while a tour shows. */
  preventOutsideInteraction: boolean;
}

export interface Size {
  width: number;
  height: number;
}
