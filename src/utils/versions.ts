const VERSION = /(\d+)(?:\.(\d+))?(?:\.(\d+))?/;

function toNumbers(text: string): number[] {
  const found = VERSION.exec(text);
  if (!found) throw new Error(`No version number in "${text}"`);
  return found.slice(1).map((part = '0') => Number(part));
}

/** -1 when `a` is the older version, 1 when it is the newer one. An absent version is older than any other. */
export function compareVersions(a?: string | null, b?: string | null): -1 | 0 | 1 {
  if (!a || !b) return a ? 1 : b ? -1 : 0;
  const other = toNumbers(b);
  const difference = toNumbers(a)
    .map((part, index) => part - (other[index] ?? 0))
    .find((part) => part !== 0);
  if (!difference) return 0;
  return difference < 0 ? -1 : 1;
}
