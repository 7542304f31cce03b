import type { PDFDocumentProxy, PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { getErrorMessage } from '@/utils/errors';

/** Some phones show nothing on a larger canvas. */
const MOST_PIXELS = 2 ** 24;
/** Nobody reads a page that passes by, or that two fingers still enlarge. */
const REST_MS = 100;

/** Pages that are drawn at the same time would hold up the screen together. */
let lastDrawing = Promise.resolve();

/** Sharp in the width that the page has on this screen. */
async function draw(page: PDFPageProxy, width: number, signal: AbortSignal): Promise<HTMLCanvasElement> {
  const size = page.getViewport({ scale: 1 });
  const scale = Math.min((width * devicePixelRatio) / size.width, Math.sqrt(MOST_PIXELS / (size.width * size.height)));
  const viewport = page.getViewport({ scale });
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: Math.floor(viewport.width), height: Math.floor(viewport.height), ariaHidden: 'true' });
  Object.assign(canvas.style, { display: 'block', width: '100%', height: '100%' });

  const drawing = page.render({ canvas, viewport });
  signal.addEventListener('abort', () => drawing.cancel());
  await drawing.promise;
  // Otherwise a long document fills the memory.
  page.cleanup();
  return canvas;
}

/** What a screen reader finds in place of the canvas. */
async function readText(page: PDFPageProxy): Promise<HTMLElement> {
  const { items } = await page.getTextContent();
  const text = document.createElement('div');
  text.textContent = items.map((item) => ('str' in item ? item.str + (item.hasEOL ? '\n' : '') : '')).join('');
  text.dir = 'auto';
  Object.assign(text.style, {
    position: 'absolute',
    inset: '0',
    overflow: 'hidden',
    color: 'transparent',
    whiteSpace: 'pre-line',
    pointerEvents: 'none',
    webkitUserSelect: 'none',
  });
  return text;
}

/** Fills the box with a page until the signal, and anew whenever its width has changed. */
export function drawPage(
  box: HTMLElement,
  pdf: PDFDocumentProxy,
  number: number,
  onEnd: () => void,
  signal: AbortSignal,
): void {
  let canvas: HTMLCanvasElement | undefined;
  let drawing = new AbortController();

  const fill = async (current: AbortSignal): Promise<void> => {
    if (current.aborted) return;
    const page = await pdf.getPage(number);
    const { width, height } = page.getViewport({ scale: 1 });
    box.style.aspectRatio = `${width / height}`;
    const fresh = await draw(page, box.clientWidth, current);
    const text = canvas ? undefined : await readText(page);
    if (current.aborted) return;
    // Until now the former one has stayed, if blurred.
    if (canvas) canvas.replaceWith(fresh);
    if (text) box.replaceChildren(fresh, text);
    canvas = fresh;
  };
  const watch = new ResizeObserver(() => {
    drawing.abort();
    drawing = new AbortController();
    const { signal: current } = drawing;
    const wait = setTimeout(() => {
      lastDrawing = lastDrawing
        .then(() => fill(current))
        .catch((error) => {
          if (!current.aborted) console.warn('A page could not be drawn:', getErrorMessage(error));
        })
        .then(onEnd);
    }, REST_MS);
    current.addEventListener('abort', () => clearTimeout(wait));
  });
  watch.observe(box);

  signal.addEventListener('abort', () => {
    watch.disconnect();
    drawing.abort();
    box.replaceChildren();
    // Some phones keep the memory of a large one for a long time.
    if (canvas) canvas.width = 0;
  });
}
