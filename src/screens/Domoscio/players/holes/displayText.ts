/** What ends a sentence or its parts right behind a hole. */
const ENDING = /(<div class="ql-hole"(?:"[^"]*"|[^">])*)><\/div>(<span[^>]*>)([.,;:!?،؛؟)]+)/g;

/**
 * What of a formatted text is drawn. A "div" without a class only stands around its content; those with another class
 * than that of the holes are the editor's own.
 */
export function toDisplayText(html: string): string {
  const kept: boolean[] = [];
  return html
    .replaceAll('&amp;', '&')
    .replaceAll('&nbsp;', ' ')
    .replaceAll('&apos;', "'")
    .replace(/<(\/?)div\b((?:"[^"]*"|[^">])*)>/gi, (tag, end: string, attributes: string) => {
      if (!end) kept.push(/\sclass\s*=/i.test(attributes));
      return (end ? kept.pop() : kept.at(-1)) ? tag : '';
    })
    .replace(ENDING, '$1 data-ending="$3"></div>$2');
}
