import { type OpenCorrection, writeCorrection } from './writeCorrection';

const NOTHING: OpenCorrection = {
  pending: false,
  reopened: false,
  mark: undefined,
  content: undefined,
  comment: undefined,
};

test.each<[Partial<OpenCorrection>, string]>([
  [{ pending: true, mark: '3/20' }, 'Correction|Pending correction'],
  [{}, 'Correction|No correction'],
  [{ mark: '14/20', content: '<p>Call first.</p>' }, 'Your score|14/20|Correction|Call first.'],
  [
    { content: 'Call first.', reopened: true, comment: 'Once more!' },
    'Correction|Pending correction|Comment|Once more!',
  ],
])('%j reads %s', (correction, text) => {
  const lines = writeCorrection({ ...NOTHING, ...correction }).split(/(?:\s*<[^>]*>\s*)+/);
  expect(lines.filter(Boolean).join('|')).toBe(text);
});
