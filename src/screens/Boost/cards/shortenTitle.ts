/** So many characters of a title fit on a card. */
const LONGEST = 105;
const LONGEST_IN_ROW = 54;

/** A title that loses anything, and be it a space at its end, says so. */
export function shortenTitle(title = '', isInRow = false): string {
  const start = title.slice(0, isInRow ? LONGEST_IN_ROW : LONGEST).trimEnd();
  return start.length < title.length ? `${start}...` : title;
}
