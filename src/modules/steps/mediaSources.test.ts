import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { changeRemoteUriToLocalUri, getUriToDownload } from './mediaSources';

const A = 'https://acme.example/a';
const COPY = `${FILE_SYSTEM_PATH}images/step/a-1.png`;

test.each([
  [
    'everywhere',
    `<img src="${A}"><a href='${A}'>x</a><img src="${A}">`,
    `<img src="${COPY}"><a href='${COPY}'>x</a><img src="${COPY}">`,
  ],
  ['but not in a longer address', `<img src="${A}"><img src="${A}.png">`, `<img src="${COPY}"><img src="${A}.png">`],
  ['also when it was escaped', `<img src="${A}?b=1&amp;c=2">`, `<img src="${COPY}">`],
  ['but not for another tag', `<video src="${A}"></video>`, `<video src="${A}"></video>`],
])('a downloaded picture takes the place of its address, %s', (_, html, expected) => {
  expect(changeRemoteUriToLocalUri(html, { [A]: 'images/step/a-1.png' }, 'img')).toBe(expected);
});

test('only media from the web are downloaded, each under a name of its own', () => {
  const html = `<img src="data:image/png;base64,AA"><img src="/b.png"><img src="${A}.png?b=1&amp;c=2"><img src="${A}.png">`;
  const files = getUriToDownload(html, 'text', 5, 'img');
  expect(files).toEqual([
    { remoteUri: `${A}.png?b=1&c=2`, extension: 'png', fileName: expect.stringMatching(/^text-5-_\w+$/) },
    { remoteUri: `${A}.png`, extension: 'png', fileName: expect.stringMatching(/^text-5-_\w+$/) },
  ]);
  expect(files[0]?.fileName).not.toBe(files[1]?.fileName);
});
