import { readStepText, writeStepText } from './stepText';

test.each([
  [writeStepText({ title: 'A', description: '{}' }), { title: 'A', description: '{}' }],
  ['Zone 1', { title: '', description: 'Zone 1' }],
  ['12', { title: '', description: '12' }],
  ['null', { title: '', description: 'null' }],
])('the text %s of a step', (text, expected) => {
  expect(readStepText(text)).toEqual(expected);
});
