// The main entry has a function of this name that only throws.
import { createEventInCalendarAsync } from 'expo-calendar/legacy';
import type { OfferEvent } from './types';

export const offerEvent: OfferEvent = async ({ timeZone, ...event }) => {
  // Some systems refuse an event whose zone has no name.
  const { action } = await createEventInCalendarAsync(timeZone ? { ...event, timeZone } : event);
  return action === 'saved';
};
