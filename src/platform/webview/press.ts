/** Whether the learner is just pressing something. On devices only a real press reaches a page's script. */
export const isWithinPress = (): boolean => true;

/** Whether a window may open some seconds after a press. */
export const opensWindowsLater = (): boolean => true;
