import { AppState, Platform } from 'react-native';
import {
  check,
  checkNotifications,
  openSettings,
  PERMISSIONS,
  request,
  requestNotifications,
  type Permission as SystemPermission,
} from 'react-native-permissions';
import { askOutside } from '@/utils/outsideQuestions';
import type { Permission, PermissionStatus, Permissions, Watch } from './types';

const { ANDROID, IOS } = PERMISSIONS;

type Names = Partial<Record<Permission, SystemPermission>>;

const ANDROID_NAMES: Names = {
  camera: ANDROID.CAMERA,
  microphone: ANDROID.RECORD_AUDIO,
  readCalendar: ANDROID.READ_CALENDAR,
  writeCalendar: ANDROID.WRITE_CALENDAR,
  readStorage: ANDROID.READ_EXTERNAL_STORAGE,
  writeStorage: ANDROID.WRITE_EXTERNAL_STORAGE,
};

/** Whoever may read a calendar here may also write, and an app's files are its own. */
const IOS_NAMES: Names = {
  camera: IOS.CAMERA,
  microphone: IOS.MICROPHONE,
  readCalendar: IOS.CALENDARS,
  faceRecognition: IOS.FACE_ID,
};

const names = Platform.OS === 'ios' ? IOS_NAMES : ANDROID_NAMES;

async function checkPermission(permission: Permission): Promise<PermissionStatus> {
  const name = names[permission];
  return name ? check(name) : 'unavailable';
}

const checkNotificationsStatus = async (): Promise<PermissionStatus> => (await checkNotifications()).status;

const createWatch =
  (check: () => Promise<PermissionStatus>): Watch =>
  (listener) => {
    const read = () => check().then((status) => listener(status === 'granted'));
    void read();
    // Users answer in a window of the system, or change their mind in its settings: both send the app away.
    const watch = AppState.addEventListener('change', (state) => {
      if (state === 'active') void read();
    });
    return () => watch.remove();
  };

export const permissions: Permissions = {
  nameOf: (permission) => names[permission] ?? permission,
  check: checkPermission,
  request: async (permission) => {
    const name = names[permission];
    return name ? request(name) : 'unavailable';
  },
  checkNotifications: checkNotificationsStatus,
  // The only question that nobody presses for.
  requestNotifications: async () => (await askOutside(() => requestNotifications(['alert', 'sound', 'badge']))).status,
  openSettings: () => openSettings('application'),
  watchCamera: createWatch(() => checkPermission('camera')),
  watchNotifications: createWatch(checkNotificationsStatus),
};
