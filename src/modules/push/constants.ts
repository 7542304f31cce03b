/** Paths of the mobile API. */
export const PushEndpoints = { SaveDeviceToken: '/user/device-token/save-device-token' } as const;
