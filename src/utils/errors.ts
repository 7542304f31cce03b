/** A text for anything that can be thrown. */
export function getErrorMessage(error: unknown): string {
  if (error instanceof Error) return error.message;
  if (typeof error === 'string') return error;
  if (typeof error === 'symbol') return String(error);
  try {
    // Functions and missing values have no JSON text.
    return JSON.stringify(error) ?? String(error);
  } catch {
    return 'An error occurred that could not be serialized to JSON';
  }
}
