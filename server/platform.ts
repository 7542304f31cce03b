import type { FastifyInstance } from 'fastify';
import type { Fault } from './faults';
import type { LoggedRequest } from './requestLog';
import { type DemoData, SCENARIOS } from './scenarios';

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

/** Everything that `POST /control/reset` makes anew. */
export interface PlatformState {
  data: DemoData;
  faults: Fault[];
  requests: LoggedRequest[];
  reports: { crashes: unknown[]; events: unknown[] };
}

export interface Platform {
  launch: { arguments: Record<string, unknown>; build: Record<string, string | undefined> };
  state: PlatformState;
}

/** Adds the routes of one subject to its part of the server. */
export type Subject = (scope: FastifyInstance, platform: Platform) => void;

export function createState(scenario: string): PlatformState {
  const createData = Object.hasOwn(SCENARIOS, scenario) && SCENARIOS[scenario];
  if (!createData) {
    const message = `Unknown scenario "${scenario}". Known: ${Object.keys(SCENARIOS).join(', ')}`;
    throw Object.assign(new Error(message), { statusCode: 400 });
  }
  return { data: createData(), faults: [], requests: [], reports: { crashes: [], events: [] } };
}

export const withoutQuery = (path: string): string => path.replace(/\?.*/s, '');
