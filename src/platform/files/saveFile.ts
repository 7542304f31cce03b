/** Some browsers begin to read only after the press. */
const READING_TIME = 60_000;

/** For the browser sides of facilities: gives the learner a file of the page's own. No press has to last for it. */
export function saveFile(content: Blob, name: string): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  // The page would hold the content as long as it lives.
  setTimeout(() => URL.revokeObjectURL(link.href), READING_TIME);
}
