import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { imageWasCached } from './imageWasCached';

const REMOTE = 'https://acme.example/a.png';
const STORED = `${FILE_SYSTEM_PATH}images/step/a-1.png`;

test.each([
  [REMOTE, 'file:///images/a-1.png', true],
  [REMOTE, STORED, true],
  [STORED, REMOTE, false],
  [STORED, `${FILE_SYSTEM_PATH}images/step/a-2.png`, false],
  ['', STORED, false],
  [REMOTE, '', false],
])('%s followed by %s is the same picture: %p', (previous, next, isSame) => {
  expect(imageWasCached(previous, next)).toBe(isSame);
});
