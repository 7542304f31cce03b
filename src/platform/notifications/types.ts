export interface ShownNotification {
  /** One with the same id takes its place. */
  id: string;
  title: string;
  body: string;
  /** Comes back with a press on it. Plain data. */
  data: object;
  /** Of its icon, where the system colours that. */
  color?: string;
}

export interface Notifications {
  /** Shows it at once, also while the app is in front. Whoever has not allowed notifications sees none, and is not asked. */
  show(notification: ShownNotification): Promise<void>;
}
