/** Unlikely to repeat within one run; no secret. */
export const generateUniqueId = (): string => `_${Math.random().toString(36).slice(2, 11)}`;

export const generateUniqueIdNumber = (): number => Math.random();
