import { createECDH } from 'node:crypto';
import { generateRequestDetails, generateVAPIDKeys } from 'web-push';
import { type Platform, type PushDevice, type PushKeys, refusal } from './platform';
import type { Caller } from './sessions';

export interface PushMessage {
  title: string;
  body: string;
  data: Record<string, string>;
}

export interface PushAnswer {
  deviceOs: PushDevice['deviceOs'];
  /** What the push service has answered, 0 where nothing was sent or nobody has answered. */
  status: number;
}

const LOOPBACK = /^(?:localhost|127\.\d+\.\d+\.\d+|\[::1\])$/;

/** The subscription is gone. */
const OVER = [404, 410];

/** In milliseconds. */
const PATIENCE = 10_000;

/** A pair of its own for each start, unless the deployment has one: the private key alone makes it. */
export function createPushKeys({ PUSH_PRIVATE_KEY: privateKey, PUSH_CONTACT }: NodeJS.ProcessEnv): PushKeys {
  const contact = PUSH_CONTACT || 'mailto:push@palvex.example';
  if (!privateKey) return { ...generateVAPIDKeys(), contact };
  const pair = createECDH('prime256v1');
  pair.setPrivateKey(privateKey, 'base64url');
  return { publicKey: pair.getPublicKey('base64url'), privateKey, contact };
}

/** What the platform is told to call must not lead into its own network. */
function readSubscription(token: string) {
  const subscription = JSON.parse(token);
  const { protocol, hostname } = new URL(subscription.endpoint);
  if (protocol !== 'https:' && !(protocol === 'http:' && LOOPBACK.test(hostname))) throw new Error('No push service');
  return subscription;
}

/** A device belongs to whoever has saved it last. */
export function saveDevice({ state }: Platform, device: PushDevice): void {
  try {
    if (device.deviceOs === 'web') readSubscription(device.token);
  } catch {
    throw refusal(400, 'This is no subscription');
  }
  state.pushDevices = [...state.pushDevices.filter(({ token }) => token !== device.token), device];
}

async function sendToBrowser({ publicKey, privateKey, contact }: PushKeys, token: string, message: PushMessage) {
  const vapidDetails = { publicKey, privateKey, subject: contact };
  const request = generateRequestDetails(readSubscription(token), JSON.stringify(message), { vapidDetails });
  const { endpoint, method, body } = request;
  // The length is the client's own business.
  const { 'Content-Length': _, ...headers } = request.headers;
  const answer = await fetch(endpoint, {
    method,
    headers: Object.entries(headers).map(([name, value]): [string, string] => [name, String(value)]),
    body: new Uint8Array(body),
    redirect: 'manual',
    signal: AbortSignal.timeout(PATIENCE),
  });
  return answer.status;
}

/**
 * Tells somebody on all their devices, and gives what their push services have answered. Never fails. `data` says by its
 * `notificationKey` what a press opens.
 */
export function pushTo({ state, pushKeys }: Platform, { company, user }: Caller, message: PushMessage) {
  const addressed = { ...message, data: { userId: String(user.id), ...message.data } };
  const devices = state.pushDevices.filter((device) => device.company === company && device.user === user);
  return Promise.all(
    devices.map(async (device): Promise<PushAnswer> => {
      const { deviceOs, token } = device;
      // Their services want accounts that only a real deployment has.
      const sending = deviceOs === 'web' ? sendToBrowser(pushKeys, token, addressed) : Promise.resolve(0);
      const status = await sending.catch(() => 0);
      if (OVER.includes(status)) state.pushDevices = state.pushDevices.filter((other) => other !== device);
      return { deviceOs, status };
    }),
  );
}
