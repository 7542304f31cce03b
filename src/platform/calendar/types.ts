/** What a new event says at first. The dates are ISO texts in UTC. */
export interface CalendarEvent {
  title: string;
  startDate?: string;
  endDate?: string;
  location?: string;
  /** Empty when nobody has chosen one: the device's own then holds. */
  timeZone: string;
}

/**
 * Hands an event to the owner's calendar, who looks at it there and saves it or not. The answer is whether it is known to
 * be saved: most systems keep that to themselves.
 */
export type OfferEvent = (event: CalendarEvent) => Promise<boolean>;
