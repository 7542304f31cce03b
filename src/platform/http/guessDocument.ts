/** What cannot be asked for here cannot be shown either. */
export const guessDocument = (_url: string): boolean => false;
