import type { PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { loadOnce } from '@/utils/loadOnce';

/** The package's builds for today's browsers fail in those of the year before: this one is for older phones, too. */
const loadReader = loadOnce(async () => {
  const { getDocument, PDFWorker, version } = await import('pdfjs-dist/legacy/build/pdf.mjs');
  const port = new Worker(new URL('./worker', location.href));
  return { getDocument, worker: PDFWorker.create({ port }), data: `${location.origin}/assets/pdfjs-${version}` };
});

/** The document is closed with the signal. */
export async function openPdf(url: string, signal: AbortSignal): Promise<PDFDocumentProxy> {
  const { getDocument, worker, data } = await loadReader();
  signal.throwIfAborted();
  const opening = getDocument({
    url,
    worker,
    // What a document may leave to its reader. The build puts these folders there.
    cMapUrl: `${data}/cmaps/`,
    standardFontDataUrl: `${data}/standard_fonts/`,
    wasmUrl: `${data}/wasm/`,
    disableWorkerRendering: true,
    // The reader never asks again for a part that did not come: on a train, pages would stay white for good.
    disableRange: true,
  });
  signal.addEventListener('abort', () => void opening.destroy());
  return opening.promise;
}
