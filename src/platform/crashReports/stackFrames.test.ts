import { toStackFrames } from './stackFrames';

const FILE = 'https://acme.example/_expo/static/js/web/index-1f.js';

test.each([
  ['Chromium', `TypeError: no\n    at async save (${FILE}:1:20)\n    at ${FILE}:1:3`],
  ['others', `save@${FILE}:1:20\n@${FILE}:1:3`],
])('the stack of %s', (_, stack) => {
  expect(toStackFrames(stack)).toEqual([
    { function: '?', filename: FILE, lineno: 1, colno: 3, in_app: true },
    { function: 'save', filename: FILE, lineno: 1, colno: 20, in_app: true },
  ]);
});
