/** What users have chosen, or just made. */
export interface PickedAsset {
  uri: string;
  name: string;
  /** Bytes. Unknown to some systems, as are the other two. */
  size?: number;
  mimeType?: string;
  /** Seconds. Of films only. */
  duration?: number;
}

export interface DocumentRequest {
  /** MIME types. Some systems let users choose others all the same. */
  types: string[];
  multiple: boolean;
}

export interface MediaRequest {
  mediaType: 'photo' | 'video' | 'mixed';
  /** Seconds that a film may last. No limit by default. */
  durationLimit?: number;
}

/**
 * What the system has for choosing files. Nothing comes of a window that was cancelled. What the system cannot do is an
 * error. A browser opens its windows only soon after a press.
 */
export interface Pickers {
  pickDocuments(request: DocumentRequest): Promise<PickedAsset[] | undefined>;
  /** `selectionLimit` 0 allows any number. */
  pickFromLibrary(request: MediaRequest & { selectionLimit: number }): Promise<PickedAsset[] | undefined>;
  /** Takes a film, unless a photo is asked for. */
  openCamera(request: MediaRequest): Promise<PickedAsset[] | undefined>;
}
