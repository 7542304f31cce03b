import { i18n, t } from '@/i18n/i18n';
import { waitFor } from '@/platform/video/openFilm';
import { defaultColors } from '@/theme/colors';
import { Milliseconds, timeToHoursMinsSecsStr } from '@/utils/durations';
import { create, openPageWindow } from '@/web/pageWindow';

/** What the camera has made. */
export interface Shot {
  file: File;
  /** Seconds. Of films only. */
  duration?: number;
}

const STYLE = `
.camera { position: fixed; inset: 0; z-index: 2; display: flex; flex-direction: column; overflow: hidden;
  background: ${defaultColors.black}; color: ${defaultColors.foundations.white};
  font: 1rem/1.3 var(--font, system-ui), sans-serif;
  padding: env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left) }
.camera video { flex: 1; min-width: 0; min-height: 0; object-fit: contain }
.camera-bar { display: grid; grid-template-columns: 1fr auto 1fr; align-items: center; gap: 0.75rem; padding: 1.25rem }
.camera-bar > * { justify-self: center }
.camera button { border: 0; background: none; color: inherit; font: inherit; cursor: pointer }
.camera-cancel { min-height: 2.75rem; padding: 0.5rem; overflow-wrap: anywhere }
.camera-release { width: 4.5rem; height: 4.5rem; padding: 0.375rem; border-radius: 50%;
  box-shadow: inset 0 0 0 0.1875rem }
.camera-release::before { content: ''; display: block; width: 100%; height: 100%; border-radius: 50%;
  background: currentColor; transition: all 0.2s }
.camera-release.film::before { background: ${defaultColors.contextual.notification} }
.camera-release.recording::before { transform: scale(0.5); border-radius: 20% }
.camera button:disabled { opacity: 0.4 }
.camera button:active { opacity: 0.6 }
.camera-clock { font-variant-numeric: tabular-nums }
@media (orientation: landscape) and (max-height: 30rem) {
  .camera { flex-direction: row }
  .camera-bar { grid-template: 1fr auto 1fr / 6rem }
}
`;

/**
 * MP4 first: the platform knows no WebM. AAC plays everywhere, but not every browser can write it. Firefox writes WebM
 * alone, and tells so only where it was asked for it.
 */
const FILM_TYPES = ['video/mp4;codecs="avc1.42E01E,mp4a.40.2"', 'video/mp4', 'video/webm'];

/** Milliseconds between two looks at the clock. */
const CLOCK_STEP = 200;

function createCamera(isFilm: boolean) {
  const label = isFilm ? t('record_video_action_menu') : t('take_photo_action_menu');
  const parts = {
    video: create('video', { autoplay: '', playsinline: '', 'data-testid': 'camera-preview' }),
    cancel: create(
      'button',
      { type: 'button', class: 'camera-cancel', autofocus: '', 'data-testid': 'camera-cancel' },
      t('cancel'),
    ),
    release: create('button', {
      type: 'button',
      class: isFilm ? 'camera-release film' : 'camera-release',
      disabled: '',
      'aria-label': label,
      'data-testid': 'camera-release',
    }),
    clock: create('span', { class: 'camera-clock', role: 'timer', 'data-testid': 'camera-clock' }),
  };
  // What the microphone hears must not come out again.
  parts.video.muted = true;
  const element = create(
    'div',
    { class: 'camera', role: 'dialog', lang: i18n.locale, 'aria-label': label, 'data-testid': 'camera' },
    create('style', {}, STYLE),
    parts.video,
    create('div', { class: 'camera-bar' }, parts.cancel, parts.release, parts.clock),
  );
  return { ...parts, element };
}

type Camera = ReturnType<typeof createCamera>;

const waitForPress = (button: HTMLElement): Promise<unknown> =>
  new Promise((resolve) => button.addEventListener('click', resolve, { once: true }));

/** Shows what the camera sees. It is the caller's until the signal ends it. */
async function openStream(video: HTMLVideoElement, isFilm: boolean, signal: AbortSignal): Promise<MediaStream> {
  const stream = await navigator.mediaDevices.getUserMedia({
    audio: isFilm,
    video: {
      facingMode: 'environment',
      width: { ideal: isFilm ? 1280 : 1920 },
      height: { ideal: isFilm ? 720 : 1080 },
    },
  });
  // Otherwise the camera's light stays on.
  const close = () => {
    for (const track of stream.getTracks()) track.stop();
  };
  if (signal.aborted) close();
  else signal.addEventListener('abort', close);
  const isShown = waitFor(video, ['loadeddata'], signal);
  video.srcObject = stream;
  await isShown;
  return stream;
}

/** Named by the moment, as cameras do it. */
function createFile(parts: Blob[], type: string, start: string, extension: string): File {
  const moment = new Date().toISOString().replace(/\D/g, '').slice(0, 14);
  return new File(parts, `${start}_${moment}.${extension}`, { type });
}

async function takePhoto(video: HTMLVideoElement): Promise<Shot> {
  const canvas = create('canvas', {});
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')?.drawImage(video, 0, 0);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.9));
  if (!picture) throw new Error('The picture could not be made');
  return { file: createFile([picture], 'image/jpeg', 'IMG', 'jpg') };
}

/** Films until the second press, or as long as a film may last. */
async function film(
  stream: MediaStream,
  { release, clock }: Camera,
  longest = Number.POSITIVE_INFINITY,
): Promise<Shot> {
  const recorder = new MediaRecorder(stream, {
    mimeType: FILM_TYPES.find((type) => MediaRecorder.isTypeSupported(type)),
  });
  const parts: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
  const hasEnded = new Promise<void>((resolve, reject) => {
    recorder.addEventListener('stop', () => resolve());
    recorder.addEventListener('error', () => reject(new Error('The film could not be recorded')));
  });

  const start = performance.now();
  const getSeconds = () => Math.min((performance.now() - start) / Milliseconds.second, longest);
  const stop = () => {
    if (recorder.state !== 'inactive') recorder.stop();
  };
  const showTime = () => {
    clock.textContent = timeToHoursMinsSecsStr(getSeconds(), false);
    if (getSeconds() >= longest) stop();
  };
  recorder.start();
  release.classList.add('recording');
  release.setAttribute('aria-label', t('finish'));
  release.addEventListener('click', stop);
  showTime();
  const timer = setInterval(showTime, CLOCK_STEP);
  await hasEnded.finally(() => clearInterval(timer));

  const duration = getSeconds();
  const [type = ''] = recorder.mimeType.split(';');
  return { file: createFile(parts, type, 'VID', type.split('/')[1] ?? 'mp4'), duration };
}

async function take(camera: Camera, isFilm: boolean, longest: number | undefined, signal: AbortSignal): Promise<Shot> {
  const { video, release } = camera;
  const stream = await openStream(video, isFilm, signal);
  release.disabled = false;
  await waitForPress(release);
  return isFilm ? film(stream, camera, longest) : takePhoto(video);
}

/** A window over the app, with the camera's picture. It makes one photo or film; nothing comes of a cancelled one. */
export async function openCameraWindow(isFilm: boolean, longest?: number): Promise<Shot | undefined> {
  const camera = createCamera(isFilm);
  const closing = new AbortController();
  const isCancelled = waitForPress(camera.cancel).then(() => undefined);
  const close = openPageWindow(camera.element, () => camera.cancel.click());
  try {
    return await Promise.race([isCancelled, take(camera, isFilm, longest || undefined, closing.signal)]);
  } finally {
    closing.abort();
    close();
  }
}
