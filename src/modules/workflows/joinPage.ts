/** The ids of a list after a page has arrived: a first one replaces them, a later one adds what is new. */
export const joinPage = <Id>(held: readonly Id[], received: readonly Id[], isFirst: boolean): Id[] => [
  ...new Set(isFirst ? received : [...held, ...received]),
];
