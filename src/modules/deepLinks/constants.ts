/**
 * Names the flag that stands while a link is being followed.
 */
export const FLAGS = { DEEP_LINK_LOADING: 'DEEP_LINK_LOADING' } as const;
