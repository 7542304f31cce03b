/** Does the work while nobody else does any under the same name, in this app or in another tab of it. */
export type RunAlone = <Result>(name: string, work: () => Promise<Result>) => Promise<Result>;

/**
 * Tells everybody that work of this name is under way, here or in another tab, until what it gives is called. Any number
 * can do so at once.
 */
export type BeginWork = (name: string) => () => void;

/** Keeps such work from beginning until what it gives is called. Nothing where some is under way. */
export type ClaimRest = (name: string) => Promise<(() => void) | undefined>;
