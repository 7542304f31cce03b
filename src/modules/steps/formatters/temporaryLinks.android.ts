import { device } from '@/platform/device';

const ANDROID_10 = 29;

export const canOpenTemporaryLinks = (): boolean => Number(device.getSystemVersion()) >= ANDROID_10;
