import type { PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { doNothing } from '@/utils/doNothing';
import { drawPage } from './drawPage';
import { watchEnlarging } from './enlarge';

/** Pages are drawn when they are as near as half of the view's height. */
const NEAR = '50% 0px';

/** On large screens a page as wide as the view would show a few lines only. */
const WIDTH = 'calc(min(100%, 900px) * var(--scale, 1))';

function createBox(number: number, count: number, ratio: number): HTMLElement {
  const box = document.createElement('div');
  box.role = 'group';
  box.ariaLabel = `${number} / ${count}`;
  // In shares of the width, so that everything grows together.
  Object.assign(box.style, { position: 'relative', aspectRatio: `${ratio}`, marginBottom: '2%', background: 'white' });
  return box;
}

/** Puts the pages into the frame, one below the other. Only those near the view are drawn. Ends with the first one. */
export async function showPages(frame: HTMLElement, pdf: PDFDocumentProxy, signal: AbortSignal): Promise<void> {
  // Most documents have pages of one size. The others are set right as they are drawn.
  const { width, height } = (await pdf.getPage(1)).getViewport({ scale: 1 });
  if (signal.aborted) return;

  const boxes = Array.from({ length: pdf.numPages }, (_, index) => createBox(index + 1, pdf.numPages, width / height));
  const content = document.createElement('div');
  Object.assign(content.style, { width: WIDTH, margin: '0 auto' });
  content.append(...boxes);
  frame.replaceChildren(content);

  let endFirst = doNothing;
  const firstDrawing = new Promise<void>((resolve) => {
    endFirst = resolve;
  });
  const drawn = new Map<Element, AbortController>();
  const follow = ({ target, isIntersecting }: IntersectionObserverEntry): void => {
    drawn.get(target)?.abort();
    drawn.delete(target);
    if (!isIntersecting || !(target instanceof HTMLElement)) return;
    const leaving = new AbortController();
    drawn.set(target, leaving);
    drawPage(target, pdf, boxes.indexOf(target) + 1, endFirst, leaving.signal);
  };
  const observer = new IntersectionObserver((entries) => entries.forEach(follow), { root: frame, rootMargin: NEAR });
  for (const box of boxes) observer.observe(box);

  signal.addEventListener('abort', () => {
    observer.disconnect();
    for (const leaving of drawn.values()) leaving.abort();
    frame.replaceChildren();
  });
  watchEnlarging(frame, content, signal);
  await firstDrawing;
}
