/** Changes the order of the list itself. */
export function shuffle<Item>(list: Item[]): Item[] {
  for (let end = list.length; end > 0; end -= 1) {
    const drawn = Math.floor(Math.random() * end);
    const last = list.slice(end - 1, end);
    list.splice(end - 1, 1, ...list.splice(drawn, 1, ...last));
  }
  return list;
}
