import type { DownloadOptions } from 'expo-file-system/legacy';
import type { Files } from './types';

// The devices' side. The browser's is proved in a browser.
const { files } = jest.requireActual<{ files: Files }>('./index.ts');

const mockDownload = { progress: () => {}, end: (_?: object) => {} };
jest.mock('expo-file-system/legacy', () => ({
  createDownloadResumable: (_address: string, _uri: string, _options: DownloadOptions, progress: () => void) => ({
    downloadAsync: () => new Promise((end) => Object.assign(mockDownload, { progress, end })),
    cancelAsync: async () => mockDownload.end(),
  }),
}));
jest.mock('expo-file-system', () => ({
  File: jest.fn((uri: string) => ({ uri, exists: false, move: async () => undefined })),
}));

beforeEach(() => void jest.useFakeTimers({ advanceTimers: false }));

test('a download takes as long as it needs, and fails after a minute without a byte', async () => {
  const arrival = files.download('https://acme.example/a', 'a');
  for (const _ of Array(5)) {
    await jest.advanceTimersByTimeAsync(59_000);
    mockDownload.progress();
  }
  mockDownload.end({ status: 200, headers: {} });
  expect(await arrival).toEqual({ uri: 'a', status: 200 });

  const failure = expect(files.download('https://acme.example/a', 'a')).rejects.toThrow('60 s without a byte');
  await jest.advanceTimersByTimeAsync(60_000);
  await failure;
  expect(jest.getTimerCount()).toBe(0);
});
