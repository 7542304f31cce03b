import type { Fonts } from './types';

/** Under each name the whole file and, where the build has made one, a small file with the usual letters. */
const declared = new Map<string, FontFace[]>();

const FILE_TYPE = /\.(?:ttf|otf)$/;

/** The letters of the small files. The development server has none. */
const findSmallRange = (): string | undefined =>
  document.querySelector<HTMLMetaElement>('meta[name=small-fonts]')?.content;

function declare(name: string, file: string): void {
  const toFace = (address: string, unicodeRange?: string) =>
    new FontFace(name, `url(${JSON.stringify(address)})`, { display: 'swap', unicodeRange });
  const range = findSmallRange();
  // Browsers ask the last one first, and fetch the whole file for a letter that is not in its range.
  const faces = [toFace(file), ...(range ? [toFace(file.replace(FILE_TYPE, '.woff2'), range)] : [])];
  for (const face of faces) document.fonts.add(face);
  declared.set(name, faces);
}

async function fetchFace(name: string): Promise<void> {
  const faces = declared.get(name) ?? [];
  await faces
    .at(-1)
    ?.load()
    .catch((error) => {
      // A face that failed never tries again. A new one under its name can.
      for (const face of faces) document.fonts.delete(face);
      declared.delete(name);
      throw error;
    });
}

/** The toolkit's own loader downloads every file that it is given. */
export const fonts: Fonts = {
  load: async (files, needed) => {
    for (const [name, file] of Object.entries(files)) {
      if (!declared.has(name)) declare(name, String(file));
    }
    await Promise.all(needed.map(fetchFace));
  },
  isLoaded: (name) => declared.has(name),
  // Letters that the font lacks, and all texts until its file is there, would otherwise show in a serif font.
  toFontFamily: (name) => `${name}, System`,
};
