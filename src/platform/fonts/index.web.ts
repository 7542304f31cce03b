import type { Fonts } from './types';

const declared = new Map<string, FontFace>();

function declare(name: string, file: string): void {
  const face = new FontFace(name, `url(${JSON.stringify(file)})`, { display: 'swap' });
  document.fonts.add(face);
  declared.set(name, face);
}

async function fetchFace(name: string): Promise<void> {
  const face = declared.get(name);
  await face?.load().catch((error) => {
    // A face that failed never tries again. A new one under its name can.
    document.fonts.delete(face);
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
