import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SharedValue, WithTimingConfig } from 'react-native-reanimated';

/** What the owner of a sheet holds. */
export interface SheetHandle {
  show: () => void;
  hide: () => void;
}

export interface SheetHandleAreaProps {
  style?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
}

export interface SheetBackdropProps {
  /** 0 when the panel is closed, 1 when it is open. */
  progress: SharedValue<number>;
  /** Closes the sheet. Absent where a press may not do that. */
  onPress?: () => void;
}

export interface SheetPanelProps {
  /** The panel moves when this changes. */
  isOpen: boolean;
  /** The user closes the panel, by a swipe or a press on the backdrop. */
  onClose: () => void;
  /** Distance kept free at the top of the screen. */
  topInset?: number;
  /** Distance between panel and bottom edge. */
  bottomInset?: number;
  /** Floats above the bottom edge. */
  detached?: boolean;
  enableContentPanningGesture?: boolean;
  enableHandlePanningGesture?: boolean;
  /** Lets the panel be dragged above its place. */
  enableOverDrag?: boolean;
  /** Lets a swipe close the panel. */
  enablePanDownToClose?: boolean;
  /** Without it the panel takes all the room there is. */
  enableDynamicSizing?: boolean;
  /** Lets a press on the backdrop close the panel. */
  enableBackDropClose?: boolean;
  /** Hears how high the panel is, with its header and footer. */
  onHeight?: (height: number) => void;
  animateOnMount?: boolean;
  animationConfigs?: WithTimingConfig;
  /** The panel always stands above the keyboard; by any other value than the first it also takes all the room. */
  keyboardBehavior?: 'interactive' | 'extend' | 'fillParent';
  /** Whether the panel becomes as high as before when the keyboard closes. */
  keyboardBlurBehavior?: 'none' | 'restore';
  style?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  handleStyle?: StyleProp<ViewStyle>;
  handleIndicatorStyle?: StyleProp<ViewStyle>;
  renderHandleComponent?: (props: SheetHandleAreaProps) => ReactNode;
  backdropColor?: string;
  renderBackdrop?: (props: SheetBackdropProps) => ReactNode;
  /** Pinned to the bottom of the panel. It leaves its room to whoever types. */
  renderFooter?: () => ReactNode;
  children?: ReactNode;
}
