const mockSilentStore = 'KeystoreRSAECB';

/** Android's store: only one of its kinds is silent at a write, and that one holds little. */
const mockEntries = new Map<string, object>();
jest.mock('react-native-keychain', () => ({
  ACCESS_CONTROL: {},
  ACCESSIBLE: {},
  STORAGE_TYPE: { RSA: mockSilentStore },
  setGenericPassword: async (username: string, password: string, options: { service: string; storage?: string }) => {
    if (options.storage !== mockSilentStore) throw new Error('The owner is asked');
    if (password.length > 245) throw new Error('Too long');
    mockEntries.set(options.service, { username, password });
    return options;
  },
  getGenericPassword: async ({ service }: { service: string }) => mockEntries.get(service) ?? false,
  resetGenericPassword: async ({ service }: { service: string }) => mockEntries.delete(service),
}));

// The devices' side. The browser's is proved in a browser.
const { biometrics } = jest.requireActual<typeof import('.')>('./index.ts');

const prompt = { title: 'Authentication', subtitle: 'Login with fingerprint' };

test('a token of any length is kept without a question, and given back', async () => {
  const credentials = { username: 'token_biometrics', password: 'é'.repeat(2000) };
  const { write, read, remove } = biometrics.guarded;
  expect(await read('acme', prompt)).toBeNull();
  await write('acme', { ...credentials, password: 'former' }, true);
  await write('acme', credentials, false);
  expect(await read('acme', prompt)).toEqual(credentials);

  await remove('acme');
  expect(await read('acme', prompt)).toBeNull();
});
