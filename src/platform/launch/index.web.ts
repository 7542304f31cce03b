import type { LaunchRecord } from './types';

/** The build writes this element, and the local platform its own values into it. A page's address can set nothing. */
const element = globalThis.document?.getElementById('launch');

export const launchRecord: LaunchRecord = {
  arguments: {},
  build: {},
  ...JSON.parse(element?.textContent || '{}'),
  defaultPlatformUrl: globalThis.location?.origin ?? '',
};
