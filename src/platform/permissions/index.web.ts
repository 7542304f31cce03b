import type { Permission, PermissionStatus, Permissions } from './types';

type Device = 'camera' | 'microphone';

const isDevice = (permission: Permission): permission is Device =>
  permission === 'camera' || permission === 'microphone';

/** Files need no permission here. Calendars and faces do not exist. */
const FIXED: Partial<Record<Permission, PermissionStatus>> = { readStorage: 'granted', writeStorage: 'granted' };

const BY_STATE: Record<PermissionState | NotificationPermission, PermissionStatus> = {
  granted: 'granted',
  denied: 'blocked',
  prompt: 'denied',
  default: 'denied',
};

/** What users have said, for browsers that do not tell it. */
const answers = new Map<Device, PermissionStatus>();
const asked = new EventTarget();

async function query(name: Device): Promise<globalThis.PermissionStatus | undefined> {
  try {
    return await navigator.permissions.query({ name });
  } catch {
    // The browser does not know this name.
    return undefined;
  }
}

async function checkDevice(device: Device): Promise<PermissionStatus> {
  if (!navigator.mediaDevices) return 'unavailable';
  const permission = await query(device);
  return permission ? BY_STATE[permission.state] : (answers.get(device) ?? 'denied');
}

/** There is no other question than to open the device. */
async function openDevice(device: Device): Promise<PermissionStatus> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ [device === 'camera' ? 'video' : 'audio']: true });
    // Else its lamp stays on.
    for (const track of stream.getTracks()) track.stop();
    return 'granted';
  } catch (error) {
    const name = error instanceof Error ? error.name : '';
    if (name === 'NotFoundError') return 'unavailable';
    if (name === 'NotAllowedError') return 'blocked';
    throw error;
  }
}

async function requestDevice(device: Device): Promise<PermissionStatus> {
  const answer = await openDevice(device);
  answers.set(device, answer);
  asked.dispatchEvent(new Event(device));
  // Whoever only closes the question can be asked again.
  return answer === 'blocked' ? checkDevice(device) : answer;
}

const check = async (permission: Permission): Promise<PermissionStatus> =>
  isDevice(permission) ? checkDevice(permission) : (FIXED[permission] ?? 'unavailable');

async function watchCamera(listener: (isGranted: boolean) => void, signal: AbortSignal): Promise<void> {
  const tell = async () => {
    const status = await checkDevice('camera');
    if (!signal.aborted) listener(status === 'granted');
  };
  asked.addEventListener('camera', tell, { signal });
  (await query('camera'))?.addEventListener('change', tell, { signal });
  await tell();
}

export const permissions: Permissions = {
  nameOf: (permission) => permission,
  check,
  request: (permission) => (isDevice(permission) ? requestDevice(permission) : check(permission)),
  checkNotifications: async () => (globalThis.Notification ? BY_STATE[Notification.permission] : 'unavailable'),
  requestNotifications: async () =>
    globalThis.Notification ? BY_STATE[await Notification.requestPermission()] : 'unavailable',
  watchCamera: (listener) => {
    const end = new AbortController();
    void watchCamera(listener, end.signal);
    return () => end.abort();
  },
};
