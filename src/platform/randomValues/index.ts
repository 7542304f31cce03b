import { getRandomValues } from 'expo-crypto';
import type { OfferRandomValues } from './types';

export const offerRandomValues: OfferRandomValues = () => {
  if (!globalThis.crypto) Object.assign(globalThis, { crypto: { getRandomValues } });
};
