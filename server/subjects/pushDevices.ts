import type { MobileSubject } from '../apis';
import { textFields } from '../bodies';
import type { PushDevice } from '../platform';
import { saveDevice } from '../push';

const { properties, ...DEVICE } = textFields('appVersion', 'deviceToken', 'deviceOs', 'packageId');
const SCHEMA = { ...DEVICE, properties: { ...properties, deviceOs: { enum: ['android', 'ios', 'web'] } } };

/** Where people get messages while the app is closed. */
export const pushDevices: MobileSubject = (scope, { callerOf }, platform) => {
  scope.post<{ Body: { deviceToken: string; deviceOs: PushDevice['deviceOs'] } }>(
    '/user/device-token/save-device-token',
    { schema: { body: SCHEMA } },
    async (request) => {
      const { deviceToken: token, deviceOs } = request.body;
      saveDevice(platform, { ...callerOf(request), deviceOs, token });
      return {};
    },
  );
};
