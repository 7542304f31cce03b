import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathBelow, readIfThere } from './files';
import { createPdf, drawPage } from './papers';
import { PAPERS } from './paperTexts';

/** "handbook-2.svg" is the second page of "handbook.pdf". */
const FOLDER = join(__dirname, 'documents');

export async function readPdf(name: string): Promise<Buffer | null> {
  const pages = PAPERS.get(name);
  return pages ? createPdf(pages) : readIfThere(pathBelow(FOLDER, `${name}.pdf`));
}

/** The pages of a document, one below the other. Empty for one that nobody has. */
export async function drawPages(name: string): Promise<string> {
  const pages = PAPERS.get(name);
  if (pages) return pages.map(drawPage).join('');
  const files = (await readdir(FOLDER)).filter((file) => /^(.*)-\d+\.svg$/.exec(file)?.[1] === name);
  const drawings = await Promise.all(files.sort().map((file) => readFile(join(FOLDER, file), 'utf8')));
  return drawings.map((drawing) => drawing.replace('<svg', '<svg role="img" style="width: 100%"')).join('');
}
