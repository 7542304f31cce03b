import type { UploadFile, UploadResult } from '@/modules/media/types';
import { HtmlHelper } from '@/utils/HtmlHelper';
import { escapeTags } from '@/utils/htmlText';

/** A file that goes up ahead of its message. */
export interface Attachment extends UploadFile {
  /** The file has arrived. Until then the message has to wait. */
  status?: true;
  /** The link that stands for a document in the text of the message. */
  documentName?: string;
}

type Result = Pick<UploadResult, 'fileName' | 'uri' | 'url' | 'status'>;

/** Documents stand in the text. For that they have to last from their arrival on. */
export const toAttachment = (file: UploadFile): Attachment =>
  file.type === 'document' ? { ...file, isStaticFile: true } : file;

/** A file can be picked twice: its address counts only where the platform has changed the name. */
function findResult(results: readonly Result[], attachments: readonly Attachment[], { fileName, uri }: Attachment) {
  const isKnown = (name: string) => attachments.some((attachment) => attachment.fileName === name);
  return (
    results.find((result) => result.fileName === fileName) ??
    results.find((result) => result.uri === uri && !isKnown(result.fileName))
  );
}

function withResult(attachment: Attachment, result: Result): Attachment[] {
  const { status, uri, url, fileName } = result;
  // An error: it can be tried again.
  if (status === undefined) return [attachment];
  if (!status || !uri || !url) return [];
  const { type, fileRealName = '' } = attachment;
  const documentName = type === 'document' ? HtmlHelper.formatDocumentUpload(url, escapeTags(fileRealName)) : undefined;
  return [{ ...attachment, uri, url, fileName, status: true, documentName }];
}

/** Attachments once some uploads have ended. What was refused or given up is gone. */
export const applyResults = (attachments: readonly Attachment[], results: readonly Result[]): Attachment[] =>
  attachments.flatMap((attachment) => {
    const result = findResult(results, attachments, attachment);
    return result ? withResult(attachment, result) : [attachment];
  });

/** What a message says, from its text as it was typed. The documents follow it. */
export function toContent(text: string, attachments: readonly Attachment[]): string {
  const links = attachments.flatMap(({ documentName }) => documentName ?? []);
  return [text && `${escapeTags(text)}<br>`, ...links].filter(Boolean).join('<br>');
}
