import type { Permission, PermissionStatus, Permissions, Watch } from './types';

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

async function query(name: Device | 'notifications'): Promise<globalThis.PermissionStatus | undefined> {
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
    // Safari's word for a device that is not there.
    if (name === 'NotFoundError' || name === 'OverconstrainedError') return 'unavailable';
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

async function checkNotifications(): Promise<PermissionStatus> {
  return globalThis.Notification ? BY_STATE[Notification.permission] : 'unavailable';
}

async function requestNotifications(): Promise<PermissionStatus> {
  if (!globalThis.Notification) return 'unavailable';
  const answer = BY_STATE[await Notification.requestPermission()];
  asked.dispatchEvent(new Event('notifications'));
  return answer;
}

const createWatch =
  (name: 'camera' | 'notifications', read: () => Promise<PermissionStatus>): Watch =>
  (listener) => {
    const end = new AbortController();
    const { signal } = end;
    const tell = async () => {
      const status = await read();
      if (!signal.aborted) listener(status === 'granted');
    };
    asked.addEventListener(name, tell, { signal });
    void query(name).then((permission) => {
      permission?.addEventListener('change', tell, { signal });
      return tell();
    });
    return () => end.abort();
  };

export const permissions: Permissions = {
  nameOf: (permission) => permission,
  check,
  request: (permission) => (isDevice(permission) ? requestDevice(permission) : check(permission)),
  checkNotifications,
  requestNotifications,
  watchCamera: createWatch('camera', () => checkDevice('camera')),
  watchNotifications: createWatch('notifications', checkNotifications),
};
