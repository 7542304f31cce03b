import type { ComponentType, ReactNode, Ref } from 'react';
import type {
  AccessibilityRole,
  GestureResponderEvent,
  Insets,
  Role,
  StyleProp,
  TouchableHighlightProps,
  TouchableOpacityProps,
  TouchableWithoutFeedbackProps,
  View,
  ViewStyle,
} from 'react-native';

/** The gesture system reports a press without an event. */
type OnPress = (event?: GestureResponderEvent) => void;

interface SharedProps {
  onPress?: OnPress;
  onPressIn?: OnPress;
  onPressOut?: OnPress;
  onLongPress?: OnPress;
  hitSlop?: Insets | number;
}

type WithSharedProps<Props> = Omit<Props, keyof SharedProps | 'role'> & SharedProps;

/** What a touchable of the kit takes beside the properties of its kind. */
export type TouchableProps<Props> = WithSharedProps<Props> & {
  /** The toolkit's touchables hand on only the roles that have the same name everywhere. */
  role?: Extract<Role, AccessibilityRole>;
  /** For areas inside of views whose gestures the gesture system handles. */
  useGestureHandler?: boolean;
};

export interface Touchables {
  /** The gesture system's touchables. On devices they give no `ref`. */
  gestures: {
    Opacity: ComponentType<WithSharedProps<TouchableOpacityProps> & { ref?: Ref<View> }>;
    Highlight: ComponentType<WithSharedProps<TouchableHighlightProps>>;
    WithoutFeedback: ComponentType<WithSharedProps<TouchableWithoutFeedbackProps>>;
  };
  /**
   * The properties of a touchable that is held: in a browser its long press is no menu and no tap, only a mouse selects
   * texts within, and the keyboard's menu key does the same. On an area, which has no other press, the Enter key does, too.
   */
  takeLongPress: (onLongPress: OnPress, isArea: boolean) => { onLongPress: OnPress };
  /** Of such an area. It is read like any other text. */
  areaStyle: StyleProp<ViewStyle>;
  /** Says that a button stays chosen. */
  tellChosen: (isChosen: boolean) => object;
  /** Stands first inside of a touchable and takes the presses beside it, where a hit slop alone does not. */
  pressArea: ReactNode;
}
