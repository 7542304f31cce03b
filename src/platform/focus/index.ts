import { AccessibilityInfo } from 'react-native';
import type { Focus } from './types';

const moveTo: Focus['moveTo'] = ({ current }) => {
  if (current) AccessibilityInfo.sendAccessibilityEvent(current, 'focus');
};

export const focus: Focus = {
  enter: (view) => {
    moveTo(view);
    // What lies beneath can be reached again by itself, and the screen reader returns there.
    return () => undefined;
  },
  // A device's screen reader looks for the new page by itself.
  enterPage: () => undefined,
  moveTo,
  // A pressed button takes no focus from a field.
  staysWithin: () => false,
  isKept: () => false,
  isByKeyboard: () => true,
  ringProps: {},
  coveredProps: { accessibilityElementsHidden: true, importantForAccessibility: 'no-hide-descendants' },
  steadyFrame: { overflow: 'hidden' },
};
