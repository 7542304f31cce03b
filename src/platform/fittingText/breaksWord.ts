const ENDS_WITH_LETTER = /[\p{L}\p{M}\p{N}]$/u;
const BEGINS_WITH_LETTER = /^[\p{L}\p{N}]/u;

/** Written without spaces, or read in syllables: a line may end behind any letter. */
const BREAKS_ANYWHERE =
  /[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{Script=Thai}\p{Script=Inherited}]$/u;

/** Whether one of the lines ends within a word. */
export const breaksWord = (lines: string[]): boolean =>
  lines.some(
    (line, index) =>
      ENDS_WITH_LETTER.test(line) && !BREAKS_ANYWHERE.test(line) && BEGINS_WITH_LETTER.test(lines[index + 1] ?? ''),
  );
