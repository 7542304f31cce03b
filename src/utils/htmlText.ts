import { decodeReferences } from './references';

type Text = string | null | undefined;

/** Those that `decodeHtmlEntities` knows. Servers send texts that count on all others staying as they are. */
const ENTITIES = `
amp apos #x27 #x2F #39 #47 lt gt nbsp quot Agrave Aacute Acirc Atilde Auml Aring agrave aacute acirc atilde auml aring
AElig aelig szlig Ccedil ccedil Egrave Eacute Ecirc Euml egrave eacute ecirc euml #131 Igrave Iacute Icirc Iuml igrave
iacute icirc iuml Ntilde ntilde Ograve Oacute Ocirc Otilde Ouml ograve oacute ocirc otilde ouml Oslash oslash #140 #156
#138 #154 Ugrave Uacute Ucirc Uuml ugrave uacute ucirc uuml #181 #215 Yacute #159 yacute yuml #176 #134 #135 #177 #171
#187 #191 #161 #183 #149 #153 copy reg #167 #182 ndash`;

const entities = new Map([
  ...ENTITIES.trim()
    .split(/\s/)
    .map((name) => [`&${name};`, decodeReferences(`&${name};`)] as const),
  // Texts are compared and cut at their spaces.
  ['&nbsp;', ' '],
]);

const ESCAPES = new Map([
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
  ["'", '&#39;'],
  ['"', '&quot;'],
]);

/** For names and other plain texts that go into HTML. The platform can write a number as one. */
export const escapeHtml = (text: Text): string =>
  String(text ?? '').replace(/[&<>'"]/g, (character) => ESCAPES.get(character) ?? character);

/** For what people write to each other: it arrives letter by letter, and none of it becomes a tag. */
export const escapeTags = (text: string): string =>
  text.replace(/[&<>]/g, (character) => ESCAPES.get(character) ?? character);

export const decodeHtmlEntities = (text: string): string =>
  text.replace(/&[a-z\d#]+;/gi, (entity) => entities.get(entity) ?? entity);

/** A plain text as the rich-text editor would write it. */
export function formatForFroala(text: Text): string {
  if (!text) return '';
  const lines = escapeHtml(text).replace(/\r\n?|\n/g, '<br>');
  return `<p>${lines.trim()}</p>`;
}

/** The text without its tags; with `max` no more of it than so many characters. */
export function truncateContent(text: string, max = 0): string {
  const content = text.replace(/<[^>]*>/g, '');
  // An emoji is two units of a text, and half of one is no character.
  const characters = Array.from(content);
  return max && characters.length > max ? `${characters.slice(0, max).join('')}...` : content;
}
