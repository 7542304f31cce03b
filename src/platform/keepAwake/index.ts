import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { generateUniqueId } from '@/utils/identifiers';
import type { KeepAwake } from './types';

export const keepAwake: KeepAwake = () => {
  const tag = generateUniqueId();
  activateKeepAwakeAsync(tag).catch(() => console.warn('The screen may go dark'));
  return () => void deactivateKeepAwake(tag).catch(() => console.warn('The screen may stay lit'));
};
