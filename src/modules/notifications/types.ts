export interface NotificationsState {
  info: {
    /** Of the information tab. */
    unreadNotificationCount: number;
  };
  /** Of all tabs. */
  unreadNotificationCount: number;
}
