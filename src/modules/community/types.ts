export interface CommunityState {
  talks: {
    /** By talk. */
    unreadMessagesCount: Record<string, number>;
  };
  /** Ids of the users of the company who are there now. */
  usersOnline: number[];
}
