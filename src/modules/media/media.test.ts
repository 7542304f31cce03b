import { FILE_SYSTEM_PATH } from './documentsFolder';
import { checkDocumentType, getFileExtensionFromUri } from './fileTypes';
import { fileUriByScreenFormatter, subtitleFileUriByScreenFormatter } from './formatters';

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
  expect(['pdf', 'svg', 'ogg', 'mp4', 'PDF', ''].map(checkDocumentType)).toEqual([
    'document',
    'image',
    'audio',
    'video',
    undefined,
    undefined,
  ]);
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
