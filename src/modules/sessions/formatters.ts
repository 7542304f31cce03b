/** Where a session takes place. Nothing when nobody has said. */
export const formatEventLocation = (location?: string | null, room?: string | null): string | undefined =>
  [location, room].filter(Boolean).join(' - ') || undefined;
