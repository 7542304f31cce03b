/** Runs in the page. */
async function save(entries) {
  const database = await new Promise((resolve) => {
    const request = indexedDB.open('tarvion');
    request.onsuccess = () => resolve(request.result);
  });
  const transaction = database.transaction('saved', 'readwrite');
  for (const [name, value] of Object.entries(entries)) transaction.objectStore('saved').put(value, `root:${name}`);
  await new Promise((resolve) => {
    transaction.oncomplete = resolve;
  });
  database.close();
}

/** Puts entries into the saved state of the app, which has to be open. It finds them at its next start. */
export const saveEntries = (page, entries) => page.evaluate(save, entries);

/** Runs in the page. Notes the entries of the saved state that are written from now on. */
function noteWrites() {
  globalThis.written = [];
  const { put } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.put = function record(value, key) {
    globalThis.written.push({ key: String(key), value });
    return put.call(this, value, key);
  };
}

/** Runs in the page. The sizes are those of the texts that the entries would be. */
const readWritten = () =>
  globalThis.written.map(({ key, value }) => ({ key, bytes: new Blob([JSON.stringify(value) ?? '']).size }));

/** The entries that the app writes meanwhile, by their keys and sizes. */
export async function recordWrites(page, use) {
  await page.evaluate(noteWrites);
  await use();
  // The store gathers what changes for a moment.
  await page.waitForTimeout(3000);
  return page.evaluate(readWritten);
}
