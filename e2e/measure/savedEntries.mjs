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
