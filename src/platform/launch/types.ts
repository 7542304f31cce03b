import type buildDefaults from '@/config/buildDefaults.json';

/** Values that a build or a deployment sets, such as `PLATFORM_URL`. A new one takes a line of that file. */
export type BuildValues = Partial<Record<keyof typeof buildDefaults, string>>;

/** What whoever starts the app hands to it. */
export interface LaunchRecord {
  /** Arguments of this one start. */
  arguments: Record<string, unknown>;
  build: BuildValues;
  /** Where the platform is when the build does not say. */
  defaultPlatformUrl: string;
}
