import type { AutoRotation } from './types';

export const autoRotation: AutoRotation = { isEnabled: async () => true };
