import { existsSync, readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

export type System = 'android' | 'ios';

const ROOT = path.join(__dirname, '../..');

const SIDES = {
  android: { folders: ['android'], sources: /\.(?:kt|java)$/, names: /"(\w+)"/g },
  ios: {
    folders: ['ios', 'apple'],
    sources: /\.(?:swift|mm?|h)$/,
    names: /(?:@"|RCT_EXPORT_MODULE\(|@implementation )(\w+)/g,
  },
};

const listPackages = (folder: string): string[] =>
  readdirSync(folder).flatMap((name) =>
    name.startsWith('@') ? listPackages(path.join(folder, name)) : path.join(folder, name),
  );

const listFiles = (folder: string): string[] =>
  existsSync(folder)
    ? readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => path.join(folder, file))
    : [];

const collect = (text: string, pattern: RegExp): Set<string> =>
  new Set([...text.matchAll(pattern)].map(([, name]) => String(name)));

export type NativePackage = ReturnType<typeof readNativeSources>[number];

/** What the installed packages bring for that system. */
export function readNativeSources(system: System) {
  const { folders, sources, names } = SIDES[system];
  return ['node_modules', 'modules']
    .flatMap((folder) => listPackages(path.join(ROOT, folder)))
    .map((folder) =>
      folders
        .flatMap((side) => listFiles(path.join(folder, side)))
        .filter((file) => sources.test(file))
        .map((file) => readFileSync(file, 'utf8'))
        .join('\n'),
    )
    .filter((text) => text !== '')
    .map((text) => ({
      names: collect(text, names),
      words: collect(text, /(\w+)/g),
      // Expo's modules name all that they offer in one way.
      expoModules: collect(text, /\bName\(\s*"(\w+)"/g),
      expoClasses: collect(text, /\bClass\(\s*"?(\w+)/g),
      expoFunctions: collect(text, /\bFunction(?:<[^(]*>)?\(\s*"(\w+)"/g),
      expoAsyncFunctions: collect(text, /\bAsyncFunction(?:<[^(]*>)?\(\s*"(\w+)"/g),
    }));
}
