export interface ShownNotification {
  /** One with the same id takes its place. */
  id: string;
  title: string;
  body: string;
  /** Comes back with a press on it. Plain data. */
  data: object;
  /** Of its icon, where the system colours that. */
  color?: string;
  /** Where the system has channels: one that was created. */
  channelId?: string;
}

/** What has come through a push service. */
export interface PushMessage {
  title?: string;
  body?: string;
  data: object;
}

/** A press on a notification. */
export interface Press {
  data: object;
  /** The system has shown it, for a message that came while the app was away. Otherwise the app has. */
  isOfMessage: boolean;
}

/** By them users choose in the system's settings what they hear of. */
export interface Channels {
  createGroup(id: string, name: string): Promise<unknown>;
  create(id: string, channel: { name: string; description?: string; groupId?: string }): Promise<unknown>;
}

/** What can happen while the app is away. */
export interface BackgroundHandlers {
  onMessage(data: object): unknown;
  /** A press on one of a notification's own buttons. Tells whether the notification goes. */
  onAction(action: string): Promise<boolean>;
}

export interface Notifications {
  /** Whose push service brings the messages. */
  system: 'android' | 'ios' | 'web';
  /** Shows it at once, also while the app is in front. Whoever has not allowed notifications sees none, and is not asked. */
  show(notification: ShownNotification): Promise<void>;
  /** Takes away all that the device shows for the app, be it the app's own or the messages of a push service. */
  clear(): Promise<void>;
  /** Absent where the system has none. */
  channels?: Channels;

  /** By which the push service knows this device. Null where there is no service. It may never answer. */
  getToken(): Promise<string | null>;
  /**
   * No message comes to the device any more, unless the token is another one by now. Where that fails, the device remembers
   * it: see `deleteLeftToken`.
   */
  deleteToken(token?: string): Promise<void>;
  /** Makes up for a deletion that has failed. Whoever asks for a token does so first. */
  deleteLeftToken(): Promise<void>;

  /** Hears the messages that come while the app is in front. The system shows none of them. Returns its end. */
  onMessage(listener: (message: PushMessage) => void): () => void;
  /** Returns its end. */
  onPress(listener: (press: Press) => void): () => void;
  /** The last press that nobody has heard, such as the one that has launched the app. It is given once. */
  takePress(): Promise<Press | undefined>;
  /** To be called before the app draws anything. */
  watchBackground(handlers: BackgroundHandlers): void;
}
