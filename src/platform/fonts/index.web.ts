import type { Fonts } from './types';

interface Faces {
  every: FontFace[];
  /** Those that the first screen needs. */
  first: FontFace[];
}

/** Under each name the whole file and, where the build has made some, small files with the usual letters. */
const declared = new Map<string, Faces>();

const FILE_TYPE = /\.(?:ttf|otf)$/;

/** What the build tells of its small files. The development server has none. */
const listSmallFiles = () =>
  Array.from(document.querySelectorAll<HTMLMetaElement>('meta[name=small-font]'), ({ content, dataset }) => ({
    letters: content,
    ending: dataset.ending ?? '',
    languages: dataset.languages?.split(' ') ?? [],
  }));

function declare(name: string, file: string): void {
  // Every other font shows an empty box in the place of an icon.
  const display = name === 'icon' ? 'block' : 'swap';
  const toFace = (address: string, unicodeRange?: string) =>
    new FontFace(name, `url(${JSON.stringify(address)})`, { display, unicodeRange });
  const whole = toFace(file);
  // The page begins with the language of the last visit.
  const wanted = ['*', document.documentElement.lang.slice(0, 2)];
  const small = listSmallFiles().map(({ letters, ending, languages }) => ({
    face: toFace(file.replace(FILE_TYPE, ending), letters),
    isFirst: languages.some((language) => wanted.includes(language)),
  }));
  const first = small.filter(({ isFirst }) => isFirst).map(({ face }) => face);
  // Browsers ask the last ones first, and fetch the whole file for a letter that is in none of their ranges.
  const every = [whole, ...small.map(({ face }) => face)];
  for (const face of every) document.fonts.add(face);
  declared.set(name, { every, first: first.length > 0 ? first : [whole] });
}

async function fetchFaces(name: string): Promise<void> {
  const { every = [], first = [] } = declared.get(name) ?? {};
  try {
    await Promise.all(first.map((face) => face.load()));
  } catch (error) {
    // A face that failed never tries again. A new one under its name can.
    for (const face of every) document.fonts.delete(face);
    declared.delete(name);
    throw error;
  }
}

/** The toolkit's own loader downloads every file that it is given. */
export const fonts: Fonts = {
  load: async (files, needed) => {
    for (const [name, file] of Object.entries(files)) {
      if (!declared.has(name)) declare(name, String(file));
    }
    await Promise.all(needed.map(fetchFaces));
  },
  isLoaded: (name) => declared.has(name),
  // Letters that the font lacks, and all texts until its file is there, would otherwise show in a serif font.
  toFontFamily: (name) => `${name}, System`,
};
