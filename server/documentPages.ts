import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';

/** "handbook-2.svg" is the second page of "handbook.pdf". */
export const DOCUMENTS_FOLDER = join(__dirname, 'documents');

/** The pages of a document as drawings, one below the other. Empty for one that nobody has. */
export async function drawPages(name: string): Promise<string> {
  const files = (await readdir(DOCUMENTS_FOLDER)).filter((file) => /^(.*)-\d+\.svg$/.exec(file)?.[1] === name);
  const drawings = await Promise.all(files.sort().map((file) => readFile(join(DOCUMENTS_FOLDER, file), 'utf8')));
  return drawings.map((drawing) => drawing.replace('<svg', '<svg role="img" style="width: 100%"')).join('');
}
