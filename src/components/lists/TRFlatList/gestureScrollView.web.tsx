/** Browsers scroll whatever the gesture system handles, and need no other view for it. */
export const renderGestureScrollView = undefined;
