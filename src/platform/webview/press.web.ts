/** A press in a frame counts for the page around it as well, and scripts cannot make one. */
export const isWithinPress = (): boolean => navigator.userActivation.isActive;
