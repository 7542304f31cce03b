/** A name that was never encoded can hold a percent sign of its own. */
export function decodeName(name: string): string {
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}
