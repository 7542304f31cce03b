import { AccessibilityInfo } from 'react-native';
import type { Focus } from './types';

export const focus: Focus = {
  enter: ({ current }) => {
    if (current) AccessibilityInfo.sendAccessibilityEvent(current, 'focus');
    // What lies beneath can be reached again by itself, and the screen reader returns there.
    return () => undefined;
  },
  // A device's screen reader looks for the new page by itself.
  enterPage: () => undefined,
  // A pressed button takes no focus from a field.
  staysWithin: () => false,
  coveredProps: { accessibilityElementsHidden: true, importantForAccessibility: 'no-hide-descendants' },
};
