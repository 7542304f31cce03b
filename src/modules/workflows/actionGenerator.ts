/** Creators of one action in several variants, such as "FETCH_OBJECTIVES:ONGOING". */
export const actionGenerator =
  <Name extends string, Suffix extends string>(name: Name, suffix: Suffix) =>
  <Payload extends object>(payload: Payload = {} as Payload) => ({ type: `${name}:${suffix}` as const, payload });
