/** Whose things the browser holds. */
const LEARNER = 'player-learner';

/** None where the browser refuses them to the page: it refuses them to packages, too. */
async function listDatabases(): Promise<IDBDatabaseInfo[]> {
  try {
    return await indexedDB.databases();
  } catch {
    return [];
  }
}

const deleteDatabase = (name: string): Promise<void> =>
  new Promise((resolve) => {
    const request = indexedDB.deleteDatabase(name);
    // One that another tab has open goes as soon as that lets it go.
    for (const event of ['success', 'error', 'blocked']) request.addEventListener(event, () => resolve());
  });

/** Packages keep names and answers in the browser. On a device that several people use, each finds only their own. */
export async function forgetFormerLearner(id: number): Promise<void> {
  const learner = String(id);
  if (localStorage.getItem(LEARNER) === learner) return;

  const databases = await listDatabases();
  await Promise.all(databases.map(({ name }) => name && deleteDatabase(name)));
  sessionStorage.clear();
  localStorage.clear();
  localStorage.setItem(LEARNER, learner);
}
