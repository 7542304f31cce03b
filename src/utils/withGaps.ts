/** A record as the platform sends it: each of the named fields, or of all, can be null or missing. */
export type WithGaps<Fields, Names extends keyof Fields = keyof Fields> = Omit<Fields, Names> & {
  [Name in Names]?: Fields[Name] | null;
};
