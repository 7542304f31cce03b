import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { checkDocumentType, getDocumentType, getFileExtensionFromUri, getTypeIcon } from './fileTypes';
import { fileUriByScreenFormatter, subtitleFileUriByScreenFormatter } from './formatters';
import { formatDocument, formatFile } from './uploadFiles';

test.each([
  ['https://acme.example/files.old/report.PDF?v=1.2#page.3', 'PDF'],
  ['photo.final.jpg', 'jpg'],
  ['archive', ''],
  ['.hidden', ''],
  ['https://acme.example', undefined],
])('the extension of %s is %s', (uri, extension) => {
  expect(getFileExtensionFromUri(uri)).toBe(extension);
});

test('an extension tells the kind of a file, and the first list that has it decides', () => {
  expect(['pdf', 'svg', 'webp', 'heic', 'ogg', 'mp4', 'PDF', ''].map(checkDocumentType)).toEqual([
    'document',
    'image',
    'image',
    'image',
    'audio',
    'video',
    undefined,
    undefined,
  ]);
});

test('what has no icon of its own looks like a document', () => {
  const icons = (['image', 'video', 'document', 'audio', undefined] as const).map(getTypeIcon);
  const [image, film, file] = ['fa-solid fa-image', 'fa-solid fa-circle-play', 'fa-solid fa-file'];
  expect(icons).toEqual([image, film, file, file, file]);
});

test('address and extension tell the kind of a file however they are written', () => {
  expect(getDocumentType('', 'https://acme.example/A.PNG?key=2')).toBe('image');
  expect(getDocumentType('PDF', 'https://acme.example/a?key=2')).toBe('document');
});

test('a downloaded copy is found however its address is signed, or by its key', () => {
  const files = { 'https://acme.example/a.png': 'images/step/a-1.png', 12: 'documents/step/b.pdf', odd: 'elsewhere/c' };
  expect(fileUriByScreenFormatter(files, 'https://acme.example/a.png?key=2')).toBe(
    `${FILE_SYSTEM_PATH}images/step/a-1.png`,
  );
  expect(fileUriByScreenFormatter(files, 'https://acme.example/b.pdf', 12)).toBe(
    `${FILE_SYSTEM_PATH}documents/step/b.pdf`,
  );
  for (const uri of ['https://acme.example/c.png', 'odd']) expect(fileUriByScreenFormatter(files, uri)).toBe(uri);
  expect(fileUriByScreenFormatter(undefined, 'https://acme.example/a.png')).toBe('https://acme.example/a.png');
});

test('only subtitles with a file can be read', () => {
  const tracks = [{ file: 'subtitles/step/7/English', label: 'English' }, { label: 'French' }];
  expect(subtitleFileUriByScreenFormatter(tracks)).toEqual([
    { file: `${FILE_SYSTEM_PATH}subtitles/step/7/English`, label: 'English' },
  ]);
});

test.each([
  ['IMG 1.jpg', /^IMG%201(_[a-z\d]{1,9})\.jpg$/],
  ['photo', /^fileName(_[a-z\d]{1,9})\.photo$/],
  ['', /^fileName(_[a-z\d]{1,9})\.$/],
  ['отчёт', /^fileName(_[a-z\d]{1,9})\.(?:%[\dA-F]{2}){10}$/],
])('"%s" is sent under a name that a header can carry, and that no other file has', (name, pattern) => {
  const file = formatFile({ uri: 'blob:a', type: 'image', fileName: name });
  expect(file).toMatchObject({ fileRealName: name, url: 'blob:a', smallSizeUrl: 'blob:a' });
  expect(pattern.exec(file.fileName)?.[1]).toBe(file.tempId);
  expect(formatDocument({ uri: 'blob:a', name }).fileName).not.toBe(file.fileName);
});
