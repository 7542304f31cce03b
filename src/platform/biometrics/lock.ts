import { getSetting } from '@/config/buildSettings';

/** Whoever has it can put something in. Only the browser's owner gets something out. */
export interface Lock {
  credentialId: ArrayBuffer;
  publicKey: CryptoKey;
  /** Encrypted, with a key that the authenticator gives out once it has recognised the owner. */
  privateKey: ArrayBuffer;
  iv: Uint8Array<ArrayBuffer>;
}

/** A text that is locked in. */
export interface Sealed {
  key: ArrayBuffer;
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const AES = 'AES-GCM';
const RSA = { name: 'RSA-OAEP', hash: 'SHA-256' };
const RSA_KEYS = { ...RSA, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) };

/** ES256 and RS256: every authenticator knows one of them. */
const SIGNATURES = [-7, -257];

const toBytes = (text: string) => new TextEncoder().encode(text);
const randomBytes = (length: number) => crypto.getRandomValues(new Uint8Array(length));

/** For the same text the authenticator gives the same secret each time. */
const extensions = { prf: { eval: { first: toBytes('biometric login') } } };

const prfOf = (credential: Credential | null) =>
  credential instanceof PublicKeyCredential ? credential.getClientExtensionResults().prf : undefined;

async function askOwner(id: BufferSource): Promise<BufferSource | undefined> {
  const credential = await navigator.credentials.get({
    publicKey: {
      allowCredentials: [{ id, type: 'public-key' }],
      challenge: randomBytes(32),
      userVerification: 'required',
      extensions,
    },
  });
  return prfOf(credential)?.results?.first;
}

function toOwnerKey(secret: BufferSource | undefined): Promise<CryptoKey> {
  if (!secret) throw new Error('The authenticator gives out no secret');
  return crypto.subtle.importKey('raw', secret, AES, false, ['wrapKey', 'unwrapKey']);
}

/** Asks the owner. Nothing where the authenticator has no secrets to give. */
export async function createLock(): Promise<Lock | undefined> {
  const name = getSetting('displayName');
  const credential = await navigator.credentials.create({
    publicKey: {
      rp: { name },
      // Always the same, so that a new lock takes the place of the former one in the owner's list.
      user: { id: toBytes(getSetting('bundle')), name, displayName: name },
      challenge: randomBytes(32),
      pubKeyCredParams: SIGNATURES.map((alg) => ({ alg, type: 'public-key' })),
      authenticatorSelection: {
        authenticatorAttachment: 'platform',
        residentKey: 'preferred',
        userVerification: 'required',
      },
      extensions,
    },
  });
  const prf = prfOf(credential);
  if (!(credential instanceof PublicKeyCredential) || !prf?.enabled) return undefined;

  const { rawId: credentialId } = credential;
  // Not every authenticator gives the secret right away.
  const ownerKey = await toOwnerKey(prf.results?.first ?? (await askOwner(credentialId)));
  const { publicKey, privateKey } = await crypto.subtle.generateKey(RSA_KEYS, true, ['wrapKey', 'unwrapKey']);
  const iv = randomBytes(12);
  const wrapped = await crypto.subtle.wrapKey('pkcs8', privateKey, ownerKey, { name: AES, iv });
  return { credentialId, publicKey, privateKey: wrapped, iv };
}

export async function seal({ publicKey }: Lock, text: string): Promise<Sealed> {
  const key = await crypto.subtle.generateKey({ name: AES, length: 256 }, true, ['encrypt']);
  const iv = randomBytes(12);
  return {
    key: await crypto.subtle.wrapKey('raw', key, publicKey, RSA),
    iv,
    data: await crypto.subtle.encrypt({ name: AES, iv }, key, toBytes(text)),
  };
}

/** Asks the owner. */
export async function unseal({ credentialId, privateKey, iv }: Lock, sealed: Sealed): Promise<string> {
  const ownerKey = await toOwnerKey(await askOwner(credentialId));
  const opened = await crypto.subtle.unwrapKey('pkcs8', privateKey, ownerKey, { name: AES, iv }, RSA, false, [
    'unwrapKey',
  ]);
  const key = await crypto.subtle.unwrapKey('raw', sealed.key, opened, RSA, AES, false, ['decrypt']);
  const data = await crypto.subtle.decrypt({ name: AES, iv: sealed.iv }, key, sealed.data);
  return new TextDecoder().decode(data);
}
