/** Somebody who leads a session. */
export interface ModeratorAnswer {
  userFirstname?: string | null;
  userLastname?: string | null;
  userUsername?: string | null;
}
