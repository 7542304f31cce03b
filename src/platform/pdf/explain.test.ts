import { explain } from './explain';

test.each([
  [new Error('No answer from "https://a.example/b.pdf?token=c".'), 'No answer from "https://a.example/b.pdf".'],
  [new Error('DownloadFailed:https://a.example/b?token=c'), 'DownloadFailed:https://a.example/b'],
  [new Error('Is this a PDF?'), 'Is this a PDF?'],
  [new Error(''), undefined],
])('%s is told as %p', (error, text) => {
  expect(explain(error)).toBe(text);
});
