/** Most sites refuse questions from the pages of others. Then the name has to tell. */
export const guessDocument = (url: string): boolean => /^[^?#]*\.pdf(?:[?#]|$)/.test(url);
