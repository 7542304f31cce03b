import type { Machine } from '../machine';
import { createEach, type Module, offer } from './modules';
import { EventEmitter, SharedObject } from './sharedObjects';
import { createDatabases, createDownloads, createFiles, createSecrets } from './storage';
import { createWeb } from './web';

class SharedRef extends SharedObject {}
class NativeModule extends EventEmitter {}

/** Answers that the app cannot do without. */
const createAnswers = (machine: Machine): Record<string, Module> => ({
  ExpoCrypto: { getRandomValues: (list: Uint8Array) => machine.crypto.getRandomValues(list) },
  ExpoFetchModule: createWeb(machine),
  ExpoImage: { loadAsync: async () => Object.assign(new SharedRef(), { width: 320, height: 240, scale: 1 }) },
  ExpoLocalization: {
    getLocales: () => [{ languageTag: 'en-GB', languageCode: 'en', textDirection: 'ltr' }],
    getCalendars: () => [{ timeZone: 'Europe/Paris', uses24hourClock: true }],
  },
  ExpoNetwork: { getNetworkStateAsync: async () => ({ isConnected: true }) },
  ExpoSecureStore: createSecrets(machine),
  ExpoSQLite: createDatabases(machine),
  ExponentConstants: { manifest: machine.manifest, getWebViewUserAgentAsync: async () => 'Mozilla/5.0 (Phone)' },
  ExponentFileSystem: createDownloads(machine),
  FileSystem: createFiles(machine),
  GoogleServices: { getState: async () => ({ isAvailable: true }) },
});

const isClass = (part: unknown): part is typeof SharedObject =>
  typeof part === 'function' && part.prototype instanceof SharedObject;

/** Expo's modules, with what their packages' sources name and nothing else. */
export function createExpo(machine: Machine): void {
  const answers = createAnswers(machine);
  const findModule = createEach((name) => {
    const found = machine.packages.find(({ expoModules }) => expoModules.has(name));
    if (!found) return undefined;

    const silent = [
      ...[...found.expoFunctions].map((word) => [word, () => undefined]),
      ...[...found.expoAsyncFunctions].map((word) => [word, async () => undefined]),
    ];
    const complete = <Part extends object>(part: Part): Part =>
      Object.assign(part, Object.fromEntries(silent.filter(([word]) => !(String(word) in part))));

    const own = Object.entries(answers[name] ?? {}).filter(([word]) => found.words.has(word));
    const module: Module = Object.assign(new NativeModule(), Object.fromEntries(own));
    for (const word of found.expoClasses) module[word] ??= class extends SharedObject {};
    for (const part of Object.values(module)) if (isClass(part)) complete(part.prototype);
    return complete(module);
  });

  Object.assign(globalThis, {
    expo: {
      EventEmitter,
      NativeModule,
      SharedObject,
      SharedRef,
      modules: offer({}, findModule),
      uuidv4: () => machine.crypto.randomUUID(),
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      reloadAppAsync: async () => void machine.errors.push('The app starts anew.'),
    },
  });
}
