const pickedFiles = new Map<string, File>();

/** The address of a file that the learner has picked in a browser. It lives as long as its page. */
export function addPickedFile(file: File): string {
  const uri = URL.createObjectURL(file);
  pickedFiles.set(uri, file);
  return uri;
}

/** Nothing for other addresses. A picked file that has gone with its page is an error. */
export function findPickedFile(uri: string): File | undefined {
  const file = pickedFiles.get(uri);
  if (!file && uri.startsWith('blob:')) throw new Error(`No picked file at ${uri}`);
  return file;
}
