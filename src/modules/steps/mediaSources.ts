import { getFileExtensionFromUri } from '@/modules/media/fileTypes';
import { fileUriByScreenFormatter } from '@/modules/media/formatters';
import type { FilesByScreen, FileToDownload, ItemScreen, KeyedKind, ScreenFiles } from '@/modules/media/types';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { escapeHtml } from '@/utils/htmlText';
import { generateUniqueId } from '@/utils/identifiers';
import { decodeReferences } from '@/utils/references';

type MediaTag = 'video' | 'img';

/** What an address in a text stands between, if anything. */
const BEFORE = /^["'(=>\s]?$/;
const BEHIND = /^["')<\s]?$/;

const isWhole = (before: string, behind: string): boolean =>
  BEFORE.test(before.slice(-1)) && BEHIND.test(behind.slice(0, 1));

/** Leaves longer addresses alone that only begin with this one. */
const replaceAddress = (html: string, address: string, replacement: string): string =>
  html.split(address).reduce((before, behind) => before + (isWhole(before, behind) ? replacement : address) + behind);

/** The same text with the downloaded copies of its pictures or films. */
export function changeRemoteUriToLocalUri(html: string, files: ScreenFiles | undefined, tag: MediaTag): string {
  return HtmlHelper.getSrcsFromHtmlTag(html, tag).reduce((changed, source) => {
    const address = decodeReferences(source);
    const copy = fileUriByScreenFormatter(files, address);
    if (copy === address) return changed;
    const spellings = new Set([source, address, escapeHtml(address)]);
    return [...spellings].reduce((text, spelling) => replaceAddress(text, spelling, escapeHtml(copy)), changed);
  }, html);
}

/** The same for all pictures and films of a step's or a resource's text. */
export function showCopies(html: string, { images, videos }: FilesByScreen, screen: ItemScreen): string {
  const withFilms = changeRemoteUriToLocalUri(html, videos[screen], 'video');
  return changeRemoteUriToLocalUri(withFilms, images[screen], 'img');
}

/** What has to be downloaded so that a text can be read without a network. */
export const getUriToDownload = (html: string, type: string, id: number, tag: MediaTag): FileToDownload[] =>
  HtmlHelper.getSrcsFromHtmlTag(html, tag)
    .filter((source) => source.startsWith('http'))
    .map((source) => {
      const remoteUri = decodeReferences(source);
      const fileName = `${type}-${id}-${generateUniqueId()}`;
      return { remoteUri, extension: getFileExtensionFromUri(remoteUri), fileName };
    });

/** All pictures and films of a text, each once, however often the text shows it. */
export function listMediaToDownload(html: string, type: string, id: number): [KeyedKind, FileToDownload][] {
  const list = (kind: KeyedKind, tag: MediaTag) => {
    const files = getUriToDownload(html, type, id, tag);
    return [...new Map(files.map((file) => [file.remoteUri, file])).values()].map(
      (file): [KeyedKind, FileToDownload] => [kind, file],
    );
  };
  return [...list('videos', 'video'), ...list('images', 'img')];
}
