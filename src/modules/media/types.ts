/** What a file is, as far as it can be shown. */
export type FileKind = 'document' | 'image' | 'audio' | 'video';

/**
 * The downloaded files of one kind and screen: paths below the app's documents folder, by the remote address without
 * its query or by a key of the writer's choice.
 */
export type ScreenFiles = Record<string, string | undefined>;

export interface SubtitleTrack {
  /** The remote address, or the path of the downloaded copy. */
  file?: string;
  /** For the learner. */
  label: string;
}

/** Tracks by step id. */
export type ScreenSubtitles = Record<string, SubtitleTrack[] | undefined>;

/** What one screen has of each kind. */
export interface FilesOfScreen {
  images: ScreenFiles;
  videos: ScreenFiles;
  documents: ScreenFiles;
  subtitles: ScreenSubtitles;
}

/** Names a map of the slice, and the folder that its files lie in. */
export type MediaKind = keyof FilesOfScreen;

/** Those whose files have a key each. Subtitles come as lists. */
export type KeyedKind = Exclude<MediaKind, 'subtitles'>;

/** The screens whose files can be deleted item by item. */
export type ItemScreen = 'resources' | 'step';

/** The records of one step or resource, under the keys of its screen. */
export interface FilesOfItem {
  imgFiles: ScreenFiles;
  videoFiles: ScreenFiles;
  documentFiles: ScreenFiles;
  subtitleFiles: ScreenSubtitles;
}

export type FilesByScreen = { [Kind in MediaKind]: Record<string, FilesOfScreen[Kind] | undefined> };

export interface MediaState extends FilesByScreen {
  /** Names of the files whose upload was given up. */
  canceledFiles: string[];
}

export interface FileToDownload {
  remoteUri: string;
  /** The local name begins with it. */
  fileName: string;
  /** Without the dot. By default that of the address. */
  extension?: string;
  /** Called when the server does not know the token in the address any more. */
  onRefusal?: () => void;
}

/** A picked file on its way to the platform. */
export interface UploadFile {
  /** The file on the device. */
  uri: string;
  /** Different for each picked file: flags, cancels and results go by it. */
  fileName: string;
  /** As the learner knows the file. */
  fileRealName?: string;
  name?: string;
  type: FileKind;
  tempId?: string;
  extension?: string;
  /** Becomes a lasting file as soon as it has arrived. */
  isStaticFile?: boolean;
  /** Until a picture or film has an address, its own file is shown in every size. */
  url?: string;
  largeSizeUrl?: string;
  mediumSizeUrl?: string;
  smallSizeUrl?: string;
  fullSizeUrl?: string;
}

/** How an upload went. Of a refused or cancelled one only the name is left. */
export interface UploadResult extends Partial<UploadFile> {
  fileName: string;
  /** Where the platform has put it. */
  url?: string;
  /** Of a lasting file. */
  fileId?: number;
  /** Absent after an error. */
  status?: boolean;
  /** Present after an error. */
  isRetry?: boolean;
}

/** Of one file, by its name, in the flag FILE_UPLOAD_LOADING. It stays after a failure. */
export interface UploadProgress {
  value: boolean;
  /** From 0 to 100. Absent after a failure. */
  percentage?: number;
  /** Whether the learner may try once more. */
  isRetry?: boolean;
  numRetries?: number;
  hasError?: boolean;
}

export interface UploadOptions {
  /** Makes lasting files of all. */
  isToSendAll?: boolean;
  isStaticFile?: boolean;
  displayToastTop?: boolean;
}
