import { call, delay, type SagaGenerator } from 'typed-redux-saga';
import { apiCall } from '@/modules/apiCall';
import { files } from '@/platform/files';
import { DEFAULT_TIMEOUT } from '@/platform/http';
import type { ArrivedFileAnswer, LastingFileAnswer } from './answers';
import { CHUNK_BIGGER_SIZE, CHUNK_SIZE, FILES_AT_ONCE, MediaEndpoints, MediaFileType } from './constants';
import type { FileKind, UploadFile, UploadOptions, UploadResult } from './types';

const LARGE_KINDS: FileKind[] = ['video', 'document'];

/** Milliseconds between two requests. */
const PAUSE = 10;

/** Bytes in a millisecond: 40 KB in a second have to be enough, also for two files at a time. */
const SLOWEST = 40 / FILES_AT_ONCE;

interface FileToKeep {
  /** Where the platform has put it for the time being. */
  fileUrl?: string;
  fileName: string;
  fileType: MediaFileType;
  isStaticFile?: boolean;
}

/** Makes a lasting file of one that has arrived. Gives nothing when the platform has none for us. */
export function* storeTempFile(body: FileToKeep): SagaGenerator<LastingFileAnswer | undefined> {
  const endpoint = MediaEndpoints.StoreTmpFile;
  return (yield* call(apiCall<LastingFileAnswer | null>, { endpoint, method: 'POST', body })) ?? undefined;
}

const createFile = (filename: string) =>
  call(apiCall<string>, {
    endpoint: MediaEndpoints.CreateTmpFile,
    method: 'POST',
    body: { filename },
    shouldParseJson: false,
  });

function* sendPart(id: string, { uri, fileName }: UploadFile, size: number, start: number, end: number) {
  const body = yield* call(files.readPart, uri, start, end);
  return yield* call(apiCall<string>, {
    endpoint: MediaEndpoints.SendChunks,
    method: 'PATCH',
    params: { id },
    headers: {
      Connection: 'keep-alive',
      'Content-Type': 'application/offset+octet-stream',
      'Upload-Length': String(size),
      'Upload-Name': fileName,
      'Upload-Offset': String(start),
    },
    body,
    timeout: DEFAULT_TIMEOUT + (end - start) / SLOWEST,
    shouldParseBody: false,
    shouldParseJson: false,
  });
}

const closeFile = (id: string, filename: string) =>
  call(apiCall<ArrivedFileAnswer | null>, {
    endpoint: MediaEndpoints.SendChunks,
    method: 'POST',
    params: { id, filename },
  });

/** Sends one file, a part after the other. Gives nothing when the platform refuses it. */
export function* sendFile(
  file: UploadFile,
  folder: MediaFileType,
  options: UploadOptions,
  showProgress: (percentage: number) => SagaGenerator<void>,
): SagaGenerator<UploadResult | undefined> {
  const { uri, fileName, name, type } = file;
  const size = yield* call(files.getSize, uri);
  if (size === undefined) throw new Error(`There is no file at ${uri}`);

  const partSize = LARGE_KINDS.includes(type) ? CHUNK_BIGGER_SIZE : CHUNK_SIZE;
  const isLasting = options.isToSendAll || file.isStaticFile;
  const steps = Math.ceil(size / partSize) + (isLasting ? 3 : 2);
  const finish = (step: number) => showProgress(Math.floor((100 * step) / steps));

  yield* finish(0);
  const id = yield* createFile(fileName);
  if (!id) return undefined;
  yield* finish(1);

  for (let start = 0, step = 3; start < size; start += partSize, step++) {
    yield* delay(PAUSE);
    const receipt = yield* sendPart(id, file, size, start, Math.min(start + partSize, size));
    if (!receipt) return undefined;
    yield* finish(step);
  }

  yield* delay(PAUSE);
  const arrived = yield* closeFile(id, fileName);
  if (!arrived?.url) return undefined;
  if (!isLasting) return { uri, url: arrived.url, fileName: arrived.filename ?? fileName, type, status: true };

  const lasting = yield* storeTempFile({
    fileUrl: arrived.url,
    fileName,
    fileType: folder === MediaFileType.Community ? MediaFileType.Editor : folder,
    isStaticFile: options.isStaticFile || file.isStaticFile,
  });
  if (!lasting?.url) return undefined;
  yield* finish(steps);
  return { uri, url: lasting.url, name, fileName, type, fileId: lasting.id ?? undefined, status: true };
}
