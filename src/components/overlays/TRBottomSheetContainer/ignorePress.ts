/** A device takes the press away from whatever lies under a finger that drags. */
export const ignorePress = (): void => undefined;
