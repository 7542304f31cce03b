import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { chooseViewer, type ShownDocument, type Viewer } from './chooseViewer';
import { fitPicture, type Size } from './fitPicture';

const PAGE = 'https://acme.example/Mobile/document/7?token=a';

test.each<[string, ShownDocument, Viewer]>([
  [
    'a PDF, whatever its kind',
    { type: 'embed', url: 'https://a.example/b.pdf?c' },
    { name: 'pdf', uri: 'https://a.example/b.pdf?c' },
  ],
  [
    'no PDF in its query',
    { type: 'upload', url: 'https://a.example/?b.pdf' },
    { name: 'page', uri: 'https://a.example/?b.pdf' },
  ],
  ['capitals', { type: 'upload', url: 'https://a.example/b.PDF' }, { name: 'page', uri: 'https://a.example/b.PDF' }],
  ['a file of the platform', { documentType: 'upload', type: 'embed', url: PAGE }, { name: 'page', uri: PAGE }],
  ['a page of another site', { documentType: 'embed', url: PAGE, embedUrl: 'b' }, { name: 'embed', uri: 'b' }],
  ['an empty address', { documentType: 'embed', url: PAGE, embedUrl: '' }, { name: 'embed', uri: '' }],
  ['another kind', { documentType: 'film', url: PAGE }, { name: 'none' }],
])('online: %s', (_name, document, viewer) => {
  expect(chooseViewer(document, true)).toEqual(viewer);
});

const inApp = (path: string): string => FILE_SYSTEM_PATH + path;

test.each<[string, ShownDocument, Viewer]>([
  ['a text', { box: { type: 'document', file: 'f/a.txt' } }, { name: 'text', uri: 'f/a.txt' }],
  ['a PDF', { box: { type: 'document', file: 'f/a.pdf' }, systemUri: 'b.txt' }, { name: 'pdf', uri: 'f/a.pdf' }],
  ['of the library', { systemUri: 'a.b.docx' }, { name: 'unsupported', uri: inApp('a.b.docx'), extension: 'docx' }],
  ['capitals', { systemUri: 'a.PDF' }, { name: 'pdf', uri: inApp('a.PDF') }],
  ['a sound, though films end so too', { systemUri: 'a.ogg' }, { name: 'sound', uri: inApp('a.ogg') }],
  ['a film', { box: { type: 'video', file: 'a.mp4' } }, { name: 'film', uri: 'a.mp4' }],
  ['no extension', { box: { type: 'document', file: 'a.' } }, { name: 'none' }],
  ['no copy', { documentType: 'upload', url: PAGE }, { name: 'none' }],
])('offline: %s', (_name, document, viewer) => {
  expect(chooseViewer(document, false)).toEqual(viewer);
});

test.each<[Size, Size]>([
  [
    { width: 2000, height: 1000 },
    { width: 400, height: 200 },
  ],
  [
    { width: 300, height: 1200 },
    { width: 150, height: 600 },
  ],
  [
    { width: 100, height: 50 },
    { width: 100, height: 50 },
  ],
])('a picture of %j is shown as %j', (size, shown) => {
  expect(fitPicture(size, { width: 400, height: 600 })).toEqual(shown);
});
