import { storage } from '@/platform/storage';
import { isObject } from '@/utils/records';
import { createLock, type Lock, type Sealed, seal, unseal } from './lock';
import type { Biometrics } from './types';

const LOCK = 'biometric-lock';
/** Stands in the lock's place once the authenticator has turned out to be of no use. */
const NO_LOCK = 'none';

const toEntry = (name: string): string => `biometric:${name}`;

const isLock = (value: unknown): value is Lock => isObject(value) && 'privateKey' in value;
const isSealed = (value: unknown): value is Sealed => isObject(value) && 'data' in value;

async function makeLock(): Promise<Lock> {
  const lock = await createLock();
  await storage.write({ [LOCK]: lock ?? NO_LOCK });
  if (!lock) throw new Error('The authenticator cannot keep a secret');
  return lock;
}

async function findLock(): Promise<Lock | undefined> {
  const lock = await storage.read(LOCK);
  return isLock(lock) ? lock : undefined;
}

async function hasAuthenticator(): Promise<boolean> {
  if (!globalThis.PublicKeyCredential?.getClientCapabilities) return false;
  const { 'extension:prf': givesSecrets } = await PublicKeyCredential.getClientCapabilities();
  return Boolean(givesSecrets) && PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
}

export const biometrics: Biometrics = {
  // A browser does not tell what its authenticator looks at.
  getType: async () => ((await hasAuthenticator()) && (await storage.read(LOCK)) !== NO_LOCK ? 'Fingerprint' : null),

  openSettings: async () => false,

  guarded: {
    write: async (name, credentials, isOwnerAsked) => {
      // A former lock may have lost its key: the owner can delete it in the system's settings.
      const lock = (!isOwnerAsked && (await findLock())) || (await makeLock());
      await storage.write({ [toEntry(name)]: await seal(lock, JSON.stringify(credentials)) });
    },
    read: async (name) => {
      const lock = await findLock();
      const sealed = await storage.read(toEntry(name));
      return lock && isSealed(sealed) ? JSON.parse(await unseal(lock, sealed)) : null;
    },
    remove: (name) => storage.write({ [toEntry(name)]: undefined }),
  },
};
