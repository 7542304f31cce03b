import type { Channel, Options, default as Pusher } from 'pusher-js';
import { buildValues } from '@/config/buildValues';
import { DeveloperConfig } from '@/config/developerConfig';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { getStore } from '@/store/current';
import { loadClient } from './loadClient';

/** What it needs to know of the current environment. */
interface ChannelEnvironment {
  PUSHER_APP_KEY: string;
  MW_URL: string;
}

export interface TalkMember {
  id: string;
  info: { displayName: string };
}

export interface TalkMembers {
  count: number;
  get: (id: string) => TalkMember | null;
  each: (visit: (member: TalkMember) => void) => void;
}

/** The sender of what a member has triggered stands in the metadata. */
type Handler = (data: unknown, metadata?: { user_id?: string }) => void;

interface Line {
  /** Absent until its code is there. */
  client?: Pusher;
  /** What was asked for before that. */
  waiting: ((client: Pusher) => void)[];
}

const UNREAD_MESSAGES_CHANNEL = 'talk-unread-messages';

/** Milliseconds of silence after which the client asks whether the connection still stands. */
const ACTIVITY_TIMEOUT = 60000;

const lines = new Map<number, Line>();

const getTalkChannel = (talkId: number): string => `presence-talk-${talkId}`;

function getHost(): Partial<Options> {
  const { protocol, hostname, port } = new URL(buildValues.talkChannelsUrl);
  return {
    wsHost: hostname,
    wsPort: Number(port) || 80,
    wssPort: Number(port) || 443,
    forceTLS: protocol !== 'http:',
    // The other ways would lead to hosts of the package's own choice.
    enabledTransports: ['ws', 'wss'],
  };
}

function getOptions(
  { MW_URL }: ChannelEnvironment,
  talkId: number,
  accessToken: string | null,
  subdomain: string | null,
): Options {
  return {
    ...getHost(),
    cluster: 'eu',
    activityTimeout: ACTIVITY_TIMEOUT,
    channelAuthorization: {
      transport: 'ajax',
      endpoint: `${MW_URL}/communitysockets/authenticate`,
      params: { talkId, referrer: 'mobile' },
      // Asked for at every new connection: by then the session can have another token.
      headersProvider: () => ({
        Authorization: `Bearer ${getStore()?.getState().authentication.accessToken ?? accessToken}`,
        'X-Subdomain': subdomain,
        'Cache-Control': 'no-cache, no-store, must-revalidate',
        Pragma: 'no-cache',
        Expires: 0,
      }),
    },
  };
}

function whenLoaded(talkId: number, act: (client: Pusher) => void): void {
  const line = lines.get(talkId);
  if (line?.client) act(line.client);
  else line?.waiting.push(act);
}

const hasMembers = (channel: Channel): channel is Channel & { members: TalkMembers } => 'members' in channel;

const findTalkChannel = (talkId: number): Channel | undefined =>
  lines.get(talkId)?.client?.channel(getTalkChannel(talkId));

function resetConnection(talkId: number): void {
  const client = lines.get(talkId)?.client;
  lines.delete(talkId);
  if (!client) return;
  for (const channel of client.allChannels()) channel.unbind_all();
  // The channels end with it.
  client.disconnect();
}

async function connect(talkId: number, line: Line, key: string, options: Options): Promise<void> {
  const Client = await loadClient();
  if (lines.get(talkId) !== line) return;

  const client = new Client(key, options);
  line.client = client;
  for (const name of [getTalkChannel(talkId), UNREAD_MESSAGES_CHANNEL]) client.subscribe(name);
  for (const act of line.waiting) act(client);
}

/**
 * Live events of the open talks, each over a connection of its own. Where one fails, its talk has none: the lists are
 * fetched anyway.
 */
export const TalkChannelService = {
  initConnection(
    environment: ChannelEnvironment,
    talkId: number,
    accessToken: string | null,
    subdomain: string | null,
  ): void {
    if (DeveloperConfig.DISABLE_SERVICE_PUSHER) return;
    resetConnection(talkId);
    const line: Line = { waiting: [] };
    lines.set(talkId, line);
    const options = getOptions(environment, talkId, accessToken, subdomain);
    connect(talkId, line, environment.PUSHER_APP_KEY, options).catch((error) =>
      reportFailure('A talk has no live events:', error),
    );
  },

  /** No handler is called any more. */
  resetConnection,

  /** Nobody hears that a connection has ended while the phone slept, or had no network. Its handlers stay. */
  renewConnection(talkId: number): void {
    const client = lines.get(talkId)?.client;
    client?.disconnect();
    client?.connect();
  },

  bindEventOnTalkChannel: (talkId: number, eventName: string, handler: Handler): void =>
    whenLoaded(talkId, (client) => client.channel(getTalkChannel(talkId))?.bind(eventName, handler)),

  bindEventsOnUnreadMessageChannel: (talkId: number, eventNames: string[], handler: Handler): void =>
    whenLoaded(talkId, (client) => {
      for (const name of eventNames) client.channel(UNREAD_MESSAGES_CHANNEL)?.bind(name, handler);
    }),

  /** Tells the other members. The event's name begins with "client-". */
  triggerEventOnTalkChannel(talkId: number, eventName: string, data: object): void {
    const channel = findTalkChannel(talkId);
    if (channel?.subscribed) channel.trigger(eventName, data);
  },

  getMembersOnTalkChannel(talkId: number): TalkMembers | undefined {
    const channel = findTalkChannel(talkId);
    return channel && hasMembers(channel) ? channel.members : undefined;
  },

  /** Lets the platform leave out this connection when it tells the others. */
  getSocketId(talkId: number): string | undefined {
    const connection = lines.get(talkId)?.client?.connection;
    return connection?.state === 'connected' ? connection.socket_id : undefined;
  },
};
