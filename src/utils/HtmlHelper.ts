import { decodeReferences } from './references';

const MEDIA_TAGS = ['video', 'img'];

/** The addresses of all pictures or films. That of a film may stand in a `source` inside of it. */
function getSrcsFromHtmlTag(html: string, tag: string): string[] {
  if (!MEDIA_TAGS.includes(tag)) {
    console.warn(`The ${tag} tag is not available. The available tags are: ${MEDIA_TAGS}`);
    return [];
  }
  return Array.from(html.matchAll(new RegExp(`<${tag}.*?src="([^"]*)"`, 'g')), ([, src = '']) => src);
}

/** What a reader would see. References come first, or an escaped tag would still be there at the end. */
function stripHtmlTags(text: unknown): string {
  if (typeof text !== 'string') return '';
  return decodeReferences(text)
    .replace(/<(style|script)\b[^>]*>.*?<\/\1\s*>/gis, '')
    .replace(/<[a-z/!?][^>]*>?/gi, '');
}

const toWords = (text: unknown): string => stripHtmlTags(text).replace(/\s+/g, ' ').trim();

/** Whether a text that somebody has sent is the one that a server gives back: that may be cleaned, and ends its lines anew. */
const saysSame = (held: unknown, sent: unknown): boolean => toWords(held) === toWords(sent);

const checkForImageTag = (html: string | null | undefined): boolean => /<img\b[^>]*>/i.test(html ?? '');

/** The link by which the editor attaches a file. Whoever calls it has escaped the name. */
const formatDocumentUpload = (url: string, name: string): string =>
  `<a class="fr-file" href="${url}" target="_blank">${name}</a>`;

/** What a whole page shows. Other texts are only trimmed. */
function extractBodyContent<Html>(html: Html): Html | string {
  if (typeof html !== 'string') return html;
  const [, content] = /<body\b[^>]*>(.*)/is.exec(html) ?? [];
  return (content?.split('</body>')[0] ?? html).trim();
}

export const HtmlHelper = {
  getSrcsFromHtmlTag,
  stripHtmlTags,
  saysSame,
  checkForImageTag,
  formatDocumentUpload,
  extractBodyContent,
};
