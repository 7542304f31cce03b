import { t } from '@/i18n/i18n';
import { Slugs } from '@/modules/featureFlags/constants';
import { readKeptValue } from '@/modules/featureFlags/flagCache';
import { showDeviceFailure } from '@/modules/workflows/failures';
import { pickers } from '@/platform/pickers';
import type { MediaRequest, PickedAsset } from '@/platform/pickers/types';
import { convertToJpeg } from '@/platform/pictures/convertToJpeg';
import { CrashReportService } from '@/services/crashReports/CrashReportService';
import {
  displayPermissionDenied,
  requestCameraWithLibraryPermission,
  requestImageLibraryPermission,
  requestRecordVideoPermission,
} from '@/services/permissions';
import { ToastsService } from '@/services/toasts/ToastsService';
import { getErrorMessage } from '@/utils/errors';
import { addZeros } from '@/utils/numbers';
import { isObject } from '@/utils/records';
import { defaultFileUploadMaxValues } from './constants';
import { ALLOWED_EXTENSIONS, ALLOWED_MIME_TYPES_EXTENSIONS, checkDocumentType, HEIC_EXTENSIONS } from './fileTypes';
import type { UploadFile } from './types';
import type { PickedDocument, PickedMedia } from './uploadFiles';

interface CommonOptions {
  /** What was chosen before. Nothing is taken twice. */
  fileList?: UploadFile[];
  displayToastTop?: boolean;
}

interface DocumentOptions extends CommonOptions {
  /** MIME types. */
  type?: string[];
  multiple?: boolean;
}

interface CameraOptions extends CommonOptions, MediaRequest {
  /** Tells of refused permissions and failures. */
  displayError?: boolean;
}

interface LibraryOptions extends CameraOptions {
  /** 0 for any number. */
  selectionLimit?: number;
}

/** In megabytes. */
async function readLimits(): Promise<typeof defaultFileUploadMaxValues> {
  const kept = await readKeptValue(Slugs.FileUploadMaxSize);
  const limits = { ...defaultFileUploadMaxValues };
  for (const kind of ['documents', 'videos', 'images'] as const) {
    const limit: unknown = isObject(kept) ? Reflect.get(kept, kind) : undefined;
    if (typeof limit === 'number') limits[kind] = limit;
  }
  return limits;
}

const isTooLarge = (size: number | undefined, limit: number): boolean =>
  size !== undefined && size > addZeros(limit, 6);

/** What follows the last dot, in lower case. Picked names may hold characters that mean something in addresses. */
const getExtension = (name: string): string => /\.([^.]*)$/.exec(name)?.[1]?.toLowerCase() ?? '';

function createChecks({ fileList = [], displayToastTop }: CommonOptions) {
  const known = new Set(fileList.map(({ fileRealName }) => fileRealName));
  let hasDuplicates = false;
  return {
    refuse: (text: string) => ToastsService.showError(text, undefined, displayToastTop),
    isDuplicate: (name: string) => {
      hasDuplicates ||= known.has(name);
      return known.has(name);
    },
    tellDuplicates: () => {
      if (hasDuplicates) ToastsService.showInfo(t('there_were_some_duplicated_files'), undefined, displayToastTop);
    },
  };
}

/** What the system's window gave. A failure is reported, and nothing comes of it. */
async function orNothing(
  task: string,
  picking: Promise<PickedAsset[] | undefined>,
  displayError = false,
): Promise<PickedAsset[]> {
  try {
    return (await picking) ?? [];
  } catch (error) {
    const reason = isObject(error) && 'code' in error && typeof error.code === 'string' ? error.code : undefined;
    if (displayError) showDeviceFailure();
    CrashReportService.captureException(new Error(`Failed on ${task}: ${reason ?? getErrorMessage(error)}`));
    return [];
  }
}

export type AcceptedDocument = PickedDocument & { type: 'document' };

/** Lets users choose documents. Null when they chose none; those that are refused are left out. */
export async function getDocument(options: DocumentOptions = {}): Promise<AcceptedDocument[] | null> {
  const { type = [], multiple = false } = options;
  const types = type.length > 0 ? type : ALLOWED_MIME_TYPES_EXTENSIONS;
  const assets = await orNothing('getDocument', pickers.pickDocuments({ types, multiple }));
  if (assets.length === 0) return null;

  const { documents: limit } = await readLimits();
  const checks = createChecks(options);
  const accepted = assets.filter(({ name, size }) => {
    if (!ALLOWED_EXTENSIONS.documents.includes(getExtension(name))) checks.refuse(t('invalid_extension'));
    else if (isTooLarge(size, limit)) checks.refuse(t('file_too_big', { size: limit.toFixed() }));
    else return !checks.isDuplicate(name);
    return false;
  });
  checks.tellDuplicates();
  return accepted.map(({ uri, name }) => ({ uri, name, type: 'document' }));
}

/** Browsers leave out the type of files that they do not know. */
const isPicture = ({ mimeType, name }: PickedAsset): boolean =>
  mimeType ? mimeType.startsWith('image') : checkDocumentType(getExtension(name)) === 'image';

const isHeic = ({ mimeType, name, uri }: PickedAsset): boolean =>
  ['image/heic', 'image/heif'].includes(mimeType ?? '') ||
  [name, uri].some((text) => HEIC_EXTENSIONS.includes(getExtension(text)));

/** A new picture beside the old one, and its name. */
export async function heicToJpg(uri: string, fileName: string): Promise<{ fileName: string; fileUri: string }> {
  const jpegName = fileName.replace(/\.\w+$/, '.jpg');
  return { fileName: jpegName, fileUri: await convertToJpeg(uri, jpegName) };
}

/** The platform takes no HEIC. A picture that cannot be converted goes as it is. */
async function toJpeg(asset: PickedAsset): Promise<PickedAsset> {
  try {
    const { fileUri, fileName } = await heicToJpg(asset.uri, asset.name);
    return { ...asset, uri: fileUri, name: fileName };
  } catch (error) {
    console.log('Error in ImagePickerService while converting file heic -> jpeg:', asset.uri, getErrorMessage(error));
    return asset;
  }
}

/** Converted pictures come last. */
async function filterMedia(assets: PickedAsset[], options: CameraOptions): Promise<PickedMedia[]> {
  const { durationLimit = 0 } = options;
  const limits = await readLimits();
  const checks = createChecks(options);
  const accepted: PickedMedia[] = [];

  const handle = async (asset: PickedAsset) => {
    const { uri, name, size, duration = 0 } = asset;
    if (!uri || !name || checks.isDuplicate(name)) return;
    if (durationLimit > 0 && duration > durationLimit) {
      return checks.refuse(t('too_large_duration', { videoDuration: durationLimit }));
    }
    const type = isPicture(asset) ? 'image' : 'video';
    const fileLimit = type === 'image' ? limits.images : limits.videos;
    if (isTooLarge(size, fileLimit)) return checks.refuse(t('too_large_media', { fileLimit }));

    const taken = type === 'image' && isHeic(asset) ? await toJpeg(asset) : asset;
    accepted.push({ uri: taken.uri, type, fileName: taken.name });
  };
  await Promise.all(assets.map(handle));
  checks.tellDuplicates();
  return accepted;
}

/** Lets users choose pictures and films. A single one comes alone. `location` tells where in the app that was. */
export async function launchImageLibrary(
  options: LibraryOptions,
  location = '',
): Promise<PickedMedia | PickedMedia[] | null> {
  const { selectionLimit = 1, displayError, mediaType, durationLimit } = options;
  if (!(await requestImageLibraryPermission({ location }))) {
    if (displayError) displayPermissionDenied(t('access_photos_or_media_denied'));
    return null;
  }
  const picking = pickers.pickFromLibrary({ mediaType, durationLimit, selectionLimit });
  const accepted = await filterMedia(await orNothing('launchImageLibrary', picking, displayError), options);
  const [first = null] = accepted;
  return accepted.length > 1 ? accepted : first;
}

/** Lets users take a photo or a film. */
export async function launchCamera(options: CameraOptions, location = ''): Promise<PickedMedia | null> {
  const { displayError, mediaType, durationLimit } = options;
  const askFor = mediaType === 'photo' ? requestCameraWithLibraryPermission : requestRecordVideoPermission;
  if (!(await askFor({ location }))) {
    if (displayError) displayPermissionDenied(t('camera_denied_text'));
    return null;
  }
  const shots = await orNothing('camera', pickers.openCamera({ mediaType, durationLimit }), displayError);
  // Some cameras go on past the limit, and what they have just made is nowhere else.
  const [first = null] = await filterMedia(shots, { ...options, durationLimit: 0 });
  return first;
}
