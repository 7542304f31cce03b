import { buildValues } from '@/config/buildValues';
import { t } from '@/i18n/i18n';
import { deleteFile } from '@/modules/media/files';
import { checkDocumentType } from '@/modules/media/fileTypes';
import type { FileKind } from '@/modules/media/types';
import { files } from '@/platform/files';
import { fetchWithTimeout } from '@/platform/http';
import { displayPermissionDenied, requestWriteStorage } from '@/services/permissions';
import { getErrorMessage } from '@/utils/errors';
import type { BoxCopyAnswer, BoxFileAnswer } from './answers';
import type { BoxOfflineFile } from './types';

/** What the document store makes of each file, so that devices can show it. */
const COPIES = '[pdf][jpg?dimensions=1024x1024][extracted_text]';
const PICTURE_SIZE = '1024x1024';
const PLACEHOLDER = '{+asset_path}';

const UNCACHED = { 'Cache-Control': 'no-cache, no-store, must-revalidate', Pragma: 'no-cache', Expires: '0' };

const authorize = (token: string) => ({ Authorization: `Bearer ${token}` });

async function askFor(
  fields: string,
  token: string,
  boxId: number | string,
  headers: Record<string, string>,
): Promise<BoxFileAnswer> {
  const url = `${buildValues.boxUrl}/2.0/files/${encodeURIComponent(boxId)}?fields=${fields}`;
  const response = await fetchWithTimeout(url, { headers: { ...authorize(token), ...headers } });
  return response.json();
}

/** Nothing when the store does not answer. */
async function getFileInfo(token: string, boxId: number | string): Promise<BoxFileAnswer | undefined> {
  try {
    const fields = 'representations,authenticated_download_url,extension';
    return await askFor(fields, token, boxId, { 'x-rep-hints': COPIES });
  } catch (error) {
    console.warn('Error in getFileInfo', getErrorMessage(error));
    return undefined;
  }
}

/** An address that shows the file for a while, to whoever has it. */
async function getBoxEmbedLink(token: string, boxId: number | string): Promise<string | undefined> {
  try {
    const answer = await askFor('expiring_embed_link', token, boxId, UNCACHED);
    return answer.expiring_embed_link?.url;
  } catch (error) {
    console.warn('Error in getBoxEmbedLink', getErrorMessage(error));
    return undefined;
  }
}

/** An answer could name any host, and the token opens all documents. */
function isOfStore(url: string): boolean {
  const { host, hostname } = new URL(url);
  return /(?:^|\.)box(?:cloud)?\.com$/.test(hostname) || host === new URL(buildValues.boxUrl).host;
}

/** Whether the file has arrived. Nothing when the user or the connection is against it. */
async function downloadBoxFile(token: string, fromUrl: string, toFile: string): Promise<boolean | undefined> {
  if (!(await requestWriteStorage())) {
    displayPermissionDenied(t('write_on_storage_denied'));
    return undefined;
  }
  try {
    const { status } = await files.download(fromUrl, toFile, isOfStore(fromUrl) ? authorize(token) : {});
    return status === 200;
  } catch (error) {
    console.warn('Error in downloadBoxFile', getErrorMessage(error));
    return undefined;
  }
}

function findCopy(file: BoxFileAnswer, kind: BoxCopyAnswer['representation']): string | undefined {
  const copy = file.representations?.entries?.find(
    ({ representation, properties, status, content }) =>
      representation === kind &&
      (kind !== 'jpg' || properties?.dimensions === PICTURE_SIZE) &&
      status?.state === 'success' &&
      content?.url_template,
  );
  return copy?.content?.url_template?.replace(PLACEHOLDER, '');
}

type Choice = [url: string | undefined, extension: string];

/** What devices can show of a file, the best first. */
function listChoices(file: BoxFileAnswer, kind: FileKind, extension: string): Choice[] {
  const original: Choice = [file.authenticated_download_url, extension];
  if (kind === 'image') return [[findCopy(file, 'jpg'), 'jpg'], original];
  if (kind !== 'document' || extension === 'pdf') return [original];
  return [
    [findCopy(file, 'pdf'), 'pdf'],
    [findCopy(file, 'extracted_text'), 'txt'],
  ];
}

/** Which file to keep for reading without a network; false when there is none. A refusal of the store is an error. */
function getOfflineFileToDownload(file: BoxFileAnswer): BoxOfflineFile | false {
  const { extension, authenticated_download_url: originalFileUrl } = file;
  if (extension === undefined) throw new Error('The document store does not tell what the file is');

  const fileType = checkDocumentType(extension.trim().toLowerCase());
  const [fileUrl, fileExtension] = (fileType && listChoices(file, fileType, extension).find(([url]) => url)) ?? [];
  if (!fileType || !fileUrl || !fileExtension) return false;
  return { fileType, fileUrl, fileExtension, originalFileUrl, originalFileExtension: extension };
}

export const BoxHelper = {
  getFileInfo,
  downloadBoxFile,
  getOfflineFileToDownload,
  getBoxEmbedLink,
  handleDeleteDocument: deleteFile,
};
