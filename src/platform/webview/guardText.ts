import type { WebText } from './types';

/**
 * Runs in the page, and devices know it as text only. What is parsed apart from a page does nothing yet, so all that
 * would lead elsewhere can be taken out before anybody follows it.
 */
const SHOW = `(text) => {
  const page = new DOMParser().parseFromString(text, 'text/html');
  for (const element of page.querySelectorAll('meta[http-equiv], base, object, embed')) element.remove();
  for (const way of page.querySelectorAll('form, svg a')) way.replaceWith(...way.childNodes);
  document.head.append(...page.head.childNodes);
  document.body.replaceWith(page.body);
}`;

/** The same text in a page that runs only the scripts with the nonce, and those that the app runs in it. */
export const guardText = ({ html, ...source }: WebText, nonce: string): WebText => ({
  ...source,
  html:
    `<meta http-equiv="Content-Security-Policy" content="script-src 'nonce-${nonce}'"><body>` +
    `<script nonce="${nonce}">(${SHOW})(${JSON.stringify(html).replaceAll('<', '\\u003c')})</script>`,
});
