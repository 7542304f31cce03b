import { type Attachment, applyResults, toContent } from './attachments';

const create = (fileName: string, more: Partial<Attachment> = {}): Attachment => ({
  fileName,
  uri: 'file:a',
  type: 'document',
  fileRealName: 'a&b.pdf',
  ...more,
});
const arrived = (fileName: string, url: string) => ({ fileName, uri: 'file:a', url, status: true });
const link = (url: string) => `<a class="fr-file" href="${url}" target="_blank">a&amp;b.pdf</a>`;

test.each<[string, Parameters<typeof applyResults>[1], (string | undefined)[]]>([
  // The same file, picked twice: each entry has its own result.
  ['both have arrived', [arrived('2', '/2'), arrived('1', '/1')], [link('/1'), link('/2')]],
  ['the second has arrived', [arrived('2', '/2')], [undefined, link('/2')]],
  ['the platform has changed a name', [arrived('1', '/1'), arrived('3', '/3')], [link('/1'), link('/3')]],
  ['one was refused, the other has failed', [{ fileName: '1', status: false }, { fileName: '2' }], [undefined]],
  ['nobody knows how it went', [], [undefined, undefined]],
])('when %s, the files of a message are %#', (_, results, names) => {
  const changed = applyResults([create('1'), create('2')], results);
  expect(changed.map(({ documentName }) => documentName)).toEqual(names);
  expect(changed.map(({ status }) => status === true)).toEqual(names.map(Boolean));
});

test.each([
  ['', [], ''],
  [' a\n<b> & "it\'s" ', [], ' a\n&lt;b&gt; &amp; "it\'s" <br>'],
  ['', [create('1', { documentName: 'A' })], 'A'],
  [
    'a',
    [create('1', { documentName: 'A' }), create('2', { type: 'image' }), create('3', { documentName: 'B' })],
    'a<br><br>A<br>B',
  ],
  ['', [create('1', { type: 'image' })], ''],
])('%j with %j becomes %j', (text, files, content) => {
  expect(toContent(text, files)).toBe(content);
});
