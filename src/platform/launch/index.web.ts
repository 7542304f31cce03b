import type { LaunchRecord } from './types';

/** The server that delivers the page writes this element; a page address can set nothing. */
const element = globalThis.document?.getElementById('launch');

export const launchRecord: LaunchRecord = {
  arguments: {},
  build: {},
  ...JSON.parse(element?.textContent || '{}'),
  defaultPlatformUrl: globalThis.location?.origin ?? '',
};
