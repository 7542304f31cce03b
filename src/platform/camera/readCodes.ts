/** In milliseconds. */
const PAUSE = 200;

/** In pixels. Larger pictures take the reader longer, and show it no more. */
const LARGEST_SIDE = 640;

/** Looks for a code in what the video shows, until the signal ends it. */
export async function readCodes(
  video: HTMLVideoElement,
  onCode: (text: string) => void,
  signal: AbortSignal,
): Promise<void> {
  const { BarcodeDetector } = await import('qr/decode.js');
  const reader = new BarcodeDetector({ formats: ['qr_code'] });
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d', { willReadFrequently: true });

  const look = async () => {
    const { videoWidth, videoHeight } = video;
    const scale = Math.min(1, LARGEST_SIDE / Math.max(videoWidth, videoHeight));
    canvas.width = videoWidth * scale;
    canvas.height = videoHeight * scale;
    context?.drawImage(video, 0, 0, canvas.width, canvas.height);
    const [code] = await reader.detect(canvas);
    if (code && !signal.aborted) onCode(code.rawValue);
  };
  if (signal.aborted) return;
  const timer = setInterval(look, PAUSE);
  signal.addEventListener('abort', () => clearInterval(timer));
}
