/*
 * Runs the wrapped storage beside a map that plays the secure place, and looks into both to see
 * where a field ended up.
 */
import { storage } from '@/platform/storage';
import { withSecrets } from './secrets';
import { emptyStorage } from './testStore';

function createPlace() {
  const held = new Map<string, string>();
  return {
    held,
    read: async (name: string) => held.get(name) ?? null,
    write: async (name: string, secret: string | null) =>
      void (secret === null ? held.delete(name) : held.set(name, secret)),
  };
}

test('secrets lie in their own place only, and come back with their entry', async () => {
  await emptyStorage();
  const place = createPlace();
  const guarded = withSecrets(storage, place, { session: ['token'] });

  // Left behind by an app that was deleted.
  await place.write('token', 'old');
  expect(await guarded.read('session')).toBeUndefined();

  await guarded.write({ session: { company: 'acme', token: 't1' }, other: { token: 'plain' } });
  expect(await storage.read('session')).toEqual({ company: 'acme' });
  expect(await guarded.read('session')).toEqual({ company: 'acme', token: 't1' });
  // The table of secrets names only session, so this token stays in its entry.
  expect(await guarded.read('other')).toEqual({ token: 'plain' });

  // A null token removes the secret from the place, whereas an entry without the field would leave
  // it there.
  await guarded.write({ session: { company: 'acme', token: null } });
  expect(place.held.size).toBe(0);
});
