import { openFolder, readPath } from './browserFiles';

const open = (uri: string, options?: FileSystemGetDirectoryOptions) => {
  const { folders, name } = readPath(uri);
  return openFolder([...folders, name], options);
};

async function remove(uri: string): Promise<void> {
  const { folders, name } = readPath(uri);
  await (await openFolder(folders)).removeEntry(name, { recursive: true });
}

/** Each file moves at once, whatever its size. */
async function moveContent(from: FileSystemDirectoryHandle, to: FileSystemDirectoryHandle): Promise<void> {
  // What leaves a folder while it is read could hide the next one.
  const entries: [string, FileSystemHandle][] = [];
  for await (const entry of from) entries.push(entry);
  for (const [name, entry] of entries) {
    if (entry instanceof FileSystemFileHandle) await entry.move(to, name);
    else if (entry instanceof FileSystemDirectoryHandle)
      await moveContent(entry, await to.getDirectoryHandle(name, { create: true }));
  }
}

/** Browsers move files alone. The former folder stands aside until all files of the new one are there. */
export async function moveFolder(from: string, to: string): Promise<void> {
  const source = await open(from);
  const aside = `${to}.former`;
  const former = await open(aside, { create: true });
  const target = await open(to, { create: true });
  try {
    await moveContent(target, former);
    await moveContent(source, target).catch(async (error) => {
      await remove(to);
      throw error;
    });
  } catch (error) {
    await moveContent(former, await open(to, { create: true }));
    await remove(aside);
    throw error;
  }
  await remove(aside);
  await remove(from);
}
