/** Call it while something is pressed: a browser lets no page copy without its user. */
export type CopyText = (text: string) => Promise<void>;
