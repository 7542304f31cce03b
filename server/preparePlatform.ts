import { type RunningPlatform, startPlatform } from './startPlatform';
import { steer } from './steer';

/** For test files: a platform of their own, with fresh data before each test. It has its address once they run. */
export function preparePlatform() {
  const platform: RunningPlatform = { url: '', port: 0, packagesUrl: '', close: async () => undefined };
  const control = steer(platform);
  beforeAll(async () => void Object.assign(platform, await startPlatform()));
  beforeEach(() => control.reset());
  afterAll(() => platform.close());
  return { platform, control };
}
