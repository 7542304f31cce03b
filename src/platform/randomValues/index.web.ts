import { doNothing } from '@/utils/doNothing';
import type { OfferRandomValues } from './types';

/** They are there. */
export const offerRandomValues: OfferRandomValues = doNothing;
