import type { FlagName } from '@/modules/flags/types';

type ModuleFlag = 'LOADING' | 'ERROR' | 'REFRESHING';

/** Of a classroom module. "LOADING" is absent until its sessions were asked for: that counts as loading, too. */
export const getModuleFlag = (moduleId: number | string, name: ModuleFlag): FlagName => `MODULE_${moduleId}_${name}`;

export const getSessionFlag = (sessionId: number | string, name: 'UNSUBSCRIBE_LOADING'): FlagName =>
  `MODULE_SESSION_${sessionId}_${name}`;
