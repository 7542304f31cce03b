import type { FastifyInstance } from 'fastify';
import type { DemoData } from './scenarios/types';
import type { Caller, Session } from './sessions';

export interface PlatformOptions {
  scenario?: string;
  /** Arguments of the app's start, written into its page. */
  launchArguments?: Record<string, unknown>;
  /** Values that a deployment sets, such as `EDITION`, written into the app's page. */
  build?: Record<string, string | undefined>;
  /** Folder of the built web app. Without one everything but the pages works. */
  webRoot?: string;
  /** Address of the bundler that serves the web app in place of `webRoot`. */
  devServer?: string;
}

/** One that the platform would have sent. */
export interface Mail {
  to: string;
  /** The company's subdomain. */
  company: string;
  subject: string;
  /** Words of the user who sends it. */
  text?: string;
  link: string;
}

/** What one of the services that watch the app's use has been told. */
export interface ReportedEvent {
  service: string;
  name: string;
  properties?: unknown;
  user?: unknown;
}

/** What the app has published to a topic of the cloud provider. */
export interface PublishedMessage {
  topic: string;
  message: string;
}

export interface PackageVisit extends Caller {
  stepId: number;
  /** Opens the package's files, and nothing else. */
  filesToken: string;
}

/** A file that somebody has sent. */
export interface StoredFile extends Caller {
  /** A temporary one has none. */
  id?: number;
  /** Links open the file without a sign-in: whoever has the key may read it. */
  key: string;
  name: string;
  content: Buffer;
}

/** A file on its way. */
export interface Upload extends Caller {
  size: number;
  /** By the place of their first byte. One that comes twice counts once. */
  parts: Map<number, Buffer>;
}

/** A load that the app has announced, with what only it can send along. */
interface AnnouncedLoad {
  host: string;
  /** With its query. */
  path: string;
  headers: Record<string, string>;
  /** In milliseconds since 1970. */
  end: number;
}

export type Tickets = Map<string, AnnouncedLoad>;

/** What goes wrong with a call. */
export interface Mishap {
  /** Milliseconds before anything else happens. */
  delay?: number;
  /** Answers in place of the real handler. */
  status?: number;
  /** A text is sent as it is, everything else as JSON. Without one an error is an empty record: all refusals are JSON. */
  body?: unknown;
  /** Cuts the connection before the handler runs, or once it has done its work. */
  drop?: 'before' | 'after';
}

/** For the next `times` calls of one method and path. */
export interface Fault extends Mishap {
  method: string;
  path: string;
  times: number;
}

/** For each `every`th call of the two APIs, until the next reset. */
export interface LastingFault extends Mishap {
  every: number;
  /** The calls so far. */
  calls: number;
}

export interface LoggedRequest {
  method: string;
  /** With its query. */
  path: string;
  headers: Record<string, unknown>;
  body: unknown;
  /** The host's first label, as in `acme.localhost`. */
  company: string | null;
  time: string;
}

/** By these a push service knows the platform. */
export interface PushKeys {
  publicKey: string;
  privateKey: string;
  /** Whom the service can write to. */
  contact: string;
}

/** Something that somebody gets messages on. */
export interface PushDevice extends Caller {
  deviceOs: 'android' | 'ios' | 'web';
  /** By which its push service knows it. In a browser that is a whole subscription, in JSON. */
  token: string;
}

/** Everything that `POST /control/reset` makes anew. */
export interface PlatformState {
  data: DemoData;
  sessions: Session[];
  /** Whom each long-lived token signs in. */
  biometricTokens: Map<string, Caller>;
  /** Files that are still arriving, by the id that their sender was given. */
  uploads: Map<string, Upload>;
  files: StoredFile[];
  /** Loads that the app has announced. */
  tickets: Tickets;
  /** How often the page that lists its headers was loaded. */
  headersPageLoads: number;
  faults: Fault[];
  lastingFaults: LastingFault[];
  requests: LoggedRequest[];
  mails: Mail[];
  /** Whom the links in mails are for, by their path. */
  mailedLinks: Map<string, Caller>;
  /** Packages that somebody has open in the platform's player, by the token of the player's page. */
  packageVisits: Map<string, PackageVisit>;
  /** Where people get messages while the app is closed. */
  pushDevices: PushDevice[];
  reports: { crashes: unknown[]; events: ReportedEvent[]; messages: PublishedMessage[] };
}

/** The line that somebody's app keeps open to hear of the company. */
export interface CompanyLine {
  companyId: string;
  userId: number;
  send: (event: string, data: unknown) => void;
}

/** Somebody's app that listens to a channel. */
export interface ChannelLine {
  channel: string;
  /** Of the connection, as its app knows it. */
  socketId: string;
  /** Absent where the channel is open to everybody. */
  member?: { user_id: string; user_info: { displayName: string } };
  /** The sender is named when it is a member. */
  send: (event: string, data: unknown, sender?: string) => void;
}

export interface Platform {
  pushKeys: PushKeys;
  launch: { arguments: Record<string, unknown>; build: Record<string, string | undefined> };
  state: PlatformState;
  /** Like those to channels, they outlive a reset, as connections do. */
  companyLines: Set<CompanyLine>;
  channelLines: Set<ChannelLine>;
  /** Where it listens: for the app and its calls, and for what others have written. */
  ports: { app: number; packages: number };
}

/** Adds the routes of one subject to its part of the server. */
export type Subject = (scope: FastifyInstance, platform: Platform) => void;

/** Thrown by a call, it is the answer. */
export const refusal = (statusCode: number, message: string, headers?: Record<string, string>): Error =>
  Object.assign(new Error(message), { statusCode, headers });

export const withoutQuery = (path: string): string => path.replace(/\?.*/s, '');
