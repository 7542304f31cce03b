import { chooseContent } from './shownContent';
import type { ResourceContent } from './types';

const video = (url: string, systemUri?: string) =>
  ({ id: 1, resourceType: 'video', type: 'upload', url, allowdownload: 1, systemUri }) as const;

const document = (extension: string, systemUri?: string) =>
  ({
    id: 2,
    resourceType: 'document',
    type: 'upload',
    documentType: 'upload',
    url: `https://acme.example/b.${extension}`,
    extension,
    boxid: null,
    uuid: null,
    allowdownload: 1,
    systemUri,
  }) as const;

const text = (content: string) => ({ id: 3, resourceType: 'text', content, allowdownload: 0 }) as const;

const KEPT = video('https://acme.example/a.mp4?signed=1', 'videos/a.mp4');
const SAME = video('https://acme.example/a.mp4?signed=2');
const CHANGED = video('https://acme.example/b.mp4');

test.each<[string, Parameters<typeof chooseContent>[0], ResourceContent | undefined, boolean]>([
  ['a copy needs no network', { isConnected: false, isAnswered: false, kept: KEPT }, KEPT, true],
  [
    'and stays when the network returns',
    { isConnected: true, isAnswered: false, content: SAME, kept: KEPT },
    KEPT,
    true,
  ],
  [
    'an unchanged film plays from the device',
    { isConnected: true, isAnswered: true, content: SAME, kept: KEPT },
    { ...SAME, systemUri: 'videos/a.mp4' },
    true,
  ],
  [
    'and so does a PDF',
    { isConnected: true, isAnswered: true, content: document('pdf'), kept: document('pdf', 'documents/b.pdf') },
    document('pdf', 'documents/b.pdf'),
    true,
  ],
  [
    'what only a page of the platform can show is fetched',
    { isConnected: true, isAnswered: true, content: document('docx'), kept: document('docx', 'documents/b.docx') },
    document('docx'),
    false,
  ],
  ['a changed one is fetched', { isConnected: true, isAnswered: true, content: CHANGED, kept: KEPT }, CHANGED, false],
  ['what is open survives a tunnel', { isConnected: false, isAnswered: true, content: SAME }, SAME, false],
  [
    'also a text that has a copy',
    {
      isConnected: false,
      isAnswered: true,
      content: text('<img src="a?signed=2">'),
      kept: text('<img src="a?signed=1">'),
    },
    text('<img src="a?signed=2">'),
    false,
  ],
  ['without a copy nothing opens there', { isConnected: false, isAnswered: false, content: SAME }, undefined, false],
])('%s', (_, sources, content, isCopy) => {
  expect(chooseContent(sources)).toEqual({ content, isCopy });
});
