import { randomInt } from 'node:crypto';
import { type WebSocket, WebSocketServer } from 'ws';
import { readBody } from '../bodies';
import type { ChannelLine, Platform } from '../platform';
import { sign } from '../signatures';
import type { SocketKind } from './types';

/** The app's own key to the channels. */
const CHANNELS_KEY = '7d42c1e9b05f3a688e1c';

/** Tells the client not to come back. */
const REFUSED = 4001;

const SECONDS_WITHOUT_PING = 120;

interface Frame {
  event?: unknown;
  channel?: unknown;
  data?: unknown;
}

/** Data of the frame that asks for a channel. */
interface Subscription {
  channel?: unknown;
  auth?: unknown;
  channel_data?: unknown;
}

/** Lets one connection into one channel, as the member that the text describes. */
export const signMember = (socketId: string, channel: string, member: string): string =>
  `${CHANNELS_KEY}:${sign({ socketId, channel, member })}`;

/** The data of a frame is a text that holds JSON. */
const toFrame = (event: string, data: unknown, channel?: string, sender?: string): string =>
  JSON.stringify({ event, channel, data: JSON.stringify(data), user_id: sender });

function serve(socket: WebSocket, lines: Set<ChannelLine>): void {
  const socketId = `${randomInt(1e9)}.${randomInt(1e9)}`;
  const own = new Map<string, ChannelLine>();
  const send = (event: string, data: unknown) => socket.send(toFrame(event, data));

  const findOthers = (name: string) =>
    [...lines].filter(({ channel }) => channel === name).filter((line) => line !== own.get(name));

  /** Somebody with two devices is one member, who leaves with the second. */
  const announce = ({ channel, member }: ChannelLine, change: 'member_added' | 'member_removed') => {
    const others = findOthers(channel);
    if (!member || others.some((line) => line.member?.user_id === member.user_id)) return;
    for (const line of others) line.send(`pusher_internal:${change}`, member);
  };

  const subscribe = (channel: string, { auth, channel_data }: Subscription) => {
    if (own.has(channel)) return;
    const isOpen = !/^(?:private|presence)-/.test(channel);
    if (!isOpen && auth !== signMember(socketId, channel, String(channel_data))) {
      send('pusher:error', { code: null, message: `The app may not listen to ${channel}` });
      return;
    }
    const line: ChannelLine = {
      channel,
      socketId,
      member: isOpen ? undefined : JSON.parse(String(channel_data)),
      send: (event, data, sender) => socket.send(toFrame(event, data, channel, sender)),
    };
    own.set(channel, line);
    lines.add(line);
    announce(line, 'member_added');

    const members = [line, ...findOthers(channel)].flatMap(({ member }) => member ?? []);
    const hash = Object.fromEntries(members.map(({ user_id, user_info }) => [user_id, user_info]));
    const ids = Object.keys(hash);
    line.send('pusher_internal:subscription_succeeded', isOpen ? {} : { presence: { ids, hash, count: ids.length } });
  };

  const unsubscribe = (channel: string) => {
    const line = own.get(channel);
    if (!line) return;
    lines.delete(line);
    announce(line, 'member_removed');
    own.delete(channel);
  };

  const pass = (event: string, channel: string, data: unknown) => {
    const member = own.get(channel)?.member;
    if (!member) return;
    for (const line of findOthers(channel)) line.send(event, data, member.user_id);
  };

  socket.on('message', (bytes) => {
    const { event, channel, data }: Frame = Object(readBody('', Buffer.from(String(bytes))));
    const details: Subscription = Object(data);
    if (event === 'pusher:ping') send('pusher:pong', {});
    else if (event === 'pusher:subscribe') subscribe(String(details.channel), details);
    else if (event === 'pusher:unsubscribe') unsubscribe(String(details.channel));
    else if (String(event).startsWith('client-')) pass(String(event), String(channel), data);
  });
  socket.on('close', () => {
    for (const channel of [...own.keys()]) unsubscribe(channel);
  });
  send('pusher:connection_established', { socket_id: socketId, activity_timeout: SECONDS_WITHOUT_PING });
}

/** Channels on which apps hear of one another, and of what the platform has to say. */
export function talkChannels({ channelLines }: Platform): SocketKind {
  const server = new WebSocketServer({ noServer: true });
  return {
    open: (request, connection, head) =>
      server.handleUpgrade(request, connection, head, (socket) => {
        const isKnown = request.url?.split(/[/?]/)[2] === CHANNELS_KEY;
        if (isKnown) serve(socket, channelLines);
        else socket.close(REFUSED, 'Unknown app');
      }),
    close: () => {
      for (const socket of server.clients) socket.terminate();
    },
  };
}
