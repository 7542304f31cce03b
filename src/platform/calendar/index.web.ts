import { saveFile } from '@/platform/files/saveFile';
import { buildCalendarFile } from './calendarFile';
import type { OfferEvent } from './types';

/** A browser knows no calendar. Its owner's opens the file. */
export const offerEvent: OfferEvent = async (event) => {
  const content = buildCalendarFile(event, new Date());
  saveFile(new Blob([content], { type: 'text/calendar;charset=utf-8' }), `${event.title || 'event'}.ics`);
  return false;
};
