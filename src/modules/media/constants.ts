/** Bytes that are sent at once. */
export const CHUNK_SIZE = 5_000_000;
/** Of films and documents. */
export const CHUNK_BIGGER_SIZE = 8_000_000;

/** Files that are sent at the same time. */
export const FILES_AT_ONCE = 2;

/** Megabytes that a picked file may have, unless the company sets others. */
export const defaultFileUploadMaxValues = { documents: 500, videos: 500, images: 15 };

/** Seconds that a picked film may last. */
export const VIDEO_DURATION_LIMIT = 300;

/** Of the mobile API. */
export const MediaEndpoints = {
  CreateTmpFile: '/files/filepond',
  /** Takes the parts of a file, and then its end. */
  SendChunks: '/files/filepond/chunks',
  StoreTmpFile: '/files/transform/tmp-file-to-file',
} as const;

/** The platform's folders for lasting files. */
export const MediaFileType = {
  Community: 'community/messages/attachments',
  Exam: 'steps/exams/files',
  FileUploadStep: 'steps/file_uploads',
  Avatar: 'users/avatars',
  Editor: 'editor',
} as const;

export type MediaFileType = (typeof MediaFileType)[keyof typeof MediaFileType];
