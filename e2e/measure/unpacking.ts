import { archive } from '@/platform/archive';
import { FILE_SYSTEM_PATH } from '@/platform/files/fileSystemPath';
import { addPickedFile } from '@/platform/files/pickedFiles';

// A page that does nothing but unpack an archive, with the app's own code.

async function unpack(address: string): Promise<number> {
  const answer = await globalThis.fetch(address);
  const packed = addPickedFile(new File([await answer.blob()], 'package.zip'));
  const start = performance.now();
  await archive.unpack(packed, `${FILE_SYSTEM_PATH}unpacked`);
  return performance.now() - start;
}

Object.assign(globalThis, { unpack });
