import type { ModeratorAnswer } from './answers';

/** Where a session takes place. Nothing when nobody has said. */
export const formatEventLocation = (location?: string | null, room?: string | null): string | undefined =>
  [location, room].filter(Boolean).join(' - ') || undefined;

/** Null when nobody has said anything. */
export const trimText = (text?: string | null): string | null => (text ? text.trim() : null);

const getName = ({ userFirstname, userLastname, userUsername }: ModeratorAnswer): string =>
  userFirstname ? `${userFirstname} ${userLastname ?? ''}`.trim() : (userUsername ?? '');

/** The names of those who lead a session, else of those who lead its module. */
export const getModerators = (moderators?: ModeratorAnswer[] | null, trainers?: ModeratorAnswer[] | null): string =>
  ((moderators?.length ? moderators : trainers) ?? []).map(getName).join(', ');
