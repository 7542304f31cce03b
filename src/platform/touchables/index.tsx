import type { AccessibilityProps } from 'react-native';
import { TouchableHighlight, TouchableOpacity, TouchableWithoutFeedback } from 'react-native-gesture-handler';
import type { Touchables } from './types';

/** The gesture system's touchables know only the older names of what a screen reader hears. */
function withOlderNames<Props extends AccessibilityProps>(props: Props): Props {
  return {
    accessibilityLabel: props['aria-label'],
    accessibilityState: {
      busy: props['aria-busy'],
      checked: props['aria-checked'],
      disabled: props['aria-disabled'],
      expanded: props['aria-expanded'],
      selected: props['aria-selected'],
    },
    ...props,
  };
}

export const touchables: Touchables = {
  gestures: {
    Opacity: ({ ref: _, ...props }) => <TouchableOpacity {...withOlderNames(props)} />,
    Highlight: (props) => <TouchableHighlight {...withOlderNames(props)} />,
    WithoutFeedback: (props) => <TouchableWithoutFeedback {...withOlderNames(props)} />,
  },
  takeLongPress: (onLongPress) => ({ onLongPress }),
  areaStyle: null,
  tellChosen: (isChosen) => ({ 'aria-selected': isChosen }),
  pressArea: null,
};
