import { decodeReferences } from '@/utils/references';

const TAG = /<[a-z/!?](?:"[^"]*"|[^">])*>/gi;
/** The source of a formula, or what a picture shows. */
const SPOKEN = /\s(?:data-value|alt)="([^"]*)"/i;
/** Ends a line, and so a word. */
const LINE_END = /^<(?:br|\/(?:p|li|div|h\d))\b/i;

const speakTag = (tag: string): string => SPOKEN.exec(tag)?.[1] ?? (LINE_END.test(tag) ? ' ' : '');

/** What a screen reader says of a question's text. */
export const speakContent = (html: string): string =>
  decodeReferences(html.replace(TAG, speakTag)).replace(/\s+/g, ' ').trim();
