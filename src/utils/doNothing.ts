/** For callbacks that may be left out. */
export const doNothing = (): void => undefined;
