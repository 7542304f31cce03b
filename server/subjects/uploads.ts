import type { FastifyReply } from 'fastify';
import type { ArrivedFileAnswer, LastingFileAnswer } from '@/modules/media/answers';
import type { MobileSubject } from '../apis';
import { textFields } from '../bodies';
import { refusal, type Upload } from '../platform';
import { type Caller, createToken } from '../sessions';
import { addressOf, findOwnFile, isAt, keepFile, keepLastingFile } from '../storedFiles';

const FOLDERS = [
  'community/messages/attachments',
  'editor',
  'steps/exams/files',
  'steps/file_uploads',
  'users/avatars',
];

function join({ size, parts }: Upload): Buffer {
  const sorted = [...parts].sort(([a], [b]) => a - b);
  const end = sorted.reduce(
    (known, [start, part]) => (start > known ? known : Math.max(known, start + part.length)),
    0,
  );
  if (end !== size) throw refusal(400, `Of ${size} bytes ${end} have arrived`);

  const content = Buffer.alloc(size);
  for (const [start, part] of sorted) part.copy(content, start);
  return content;
}

/** The mobile API answers in JSON. These answers are texts as they stand. */
function answerText(reply: FastifyReply, text: string): string {
  reply.type('text/plain; charset=utf-8').serializer(String);
  return text;
}

const FILE_TO_KEEP = {
  ...textFields('fileUrl', 'fileName', 'fileType'),
  additionalProperties: false,
  properties: {
    fileUrl: { type: 'string' },
    fileName: { type: 'string' },
    fileType: { enum: FOLDERS },
    isStaticFile: { type: 'boolean' },
  },
};

/** Files arrive in parts, as temporary ones. What becomes of them is the next call's affair. */
export const uploads: MobileSubject = (scope, { callerOf }, platform) => {
  const findUpload = ({ company, user }: Caller, id: string) => {
    const upload = platform.state.uploads.get(id);
    if (upload?.company !== company || upload.user !== user) throw refusal(404, 'No such file');
    return upload;
  };

  scope.post('/files/filepond', { schema: { body: textFields('filename') } }, async (request, reply) => {
    const { company, user } = callerOf(request);
    const id = createToken();
    platform.state.uploads.set(id, { company, user, size: 0, parts: new Map() });
    return answerText(reply, id);
  });

  scope.patch<{ Querystring: { id: string }; Body: unknown }>('/files/filepond/chunks', async (request, reply) => {
    const upload = findUpload(callerOf(request), request.query.id);
    const { body, headers } = request;
    const size = Number(headers['upload-length']);
    const start = Number(headers['upload-offset']);
    const isPart = Buffer.isBuffer(body) && headers['upload-name'] && start >= 0 && start + body.length <= size;
    if (!isPart) throw refusal(400, 'This is no part of the file');

    upload.size = size;
    upload.parts.set(start, body);
    return answerText(reply, String(start + body.length));
  });

  scope.post<{ Querystring: { id: string; filename: string } }>(
    '/files/filepond/chunks',
    { schema: { querystring: textFields('id', 'filename') } },
    async (request): Promise<ArrivedFileAnswer> => {
      const caller = callerOf(request);
      const { id, filename } = request.query;
      const file = keepFile(platform.state, caller, { name: filename, content: join(findUpload(caller, id)) });
      platform.state.uploads.delete(id);
      return { url: addressOf(file, request), filename };
    },
  );

  scope.post<{ Body: { fileUrl: string; fileName: string } }>(
    '/files/transform/tmp-file-to-file',
    { schema: { body: FILE_TO_KEEP } },
    async (request): Promise<LastingFileAnswer> => {
      const caller = callerOf(request);
      const { fileUrl, fileName } = request.body;
      const arrived = findOwnFile(platform, caller, isAt(fileUrl));
      if (!arrived) throw refusal(404, 'No such file');
      const file = keepLastingFile(platform.state, caller, { name: fileName, content: arrived.content });
      return { url: addressOf(file, request), id: file.id };
    },
  );
};
