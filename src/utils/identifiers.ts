/** Unlikely to repeat within one run; no secret. */
export const generateUniqueId = (): string => `_${Math.random().toString(36).slice(2, 11)}`;

/** 32 digits that no other device will ever give. */
export const generateGlobalId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('');

export const generateUniqueIdNumber = (): number => Math.random();
