import type { SecureStorage } from '@/platform/secureStorage/types';

/** All that an entry of the system's store holds for certain. */
const PIECE = /.{1,2048}/gs;

/** A secret of any length, in plain ASCII. */
export function createLongSecret(storage: SecureStorage, name: string) {
  const write = (index: number, piece: string | null) => storage.write(`${name}.${index}`, piece);
  const read = (index: number) => storage.read(`${name}.${index}`);

  return {
    async read(): Promise<string> {
      let text = '';
      for (let index = 0; ; index += 1) {
        const piece = await read(index);
        if (!piece) return text;
        text += piece;
      }
    },

    /** An empty text removes the secret. The first piece goes first and comes last: half a text is none. */
    async write(text: string): Promise<void> {
      const pieces = text.match(PIECE) ?? [];
      await write(0, null);
      for (let index = Math.max(pieces.length, 1); await read(index); index += 1) await write(index, null);
      for (const [index, piece] of [...pieces.entries()].reverse()) await write(index, piece);
    },
  };
}
