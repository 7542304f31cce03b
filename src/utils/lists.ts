/** The same items in a random order. */
export function shuffle<Item>(items: readonly Item[]): Item[] {
  const numbered = items.map((item) => ({ item, place: Math.random() }));
  return numbered.sort((a, b) => a.place - b.place).map(({ item }) => item);
}
