import type { Cue } from './subtitleParser';

/** What is said at a time. The cues are in order. */
export function findText(cues: Cue[], time: number): string {
  let [low, high] = [0, cues.length - 1];
  while (low <= high) {
    const middle = Math.floor((low + high) / 2);
    const cue = cues[middle];
    if (!cue) break;
    if (time < cue.start) high = middle - 1;
    else if (time > cue.end) low = middle + 1;
    else return cue.part.trim();
  }
  return '';
}
