/** What whoever starts the app hands to it. */
export interface LaunchRecord {
  /** Arguments of this one start. */
  arguments: Record<string, unknown>;
  /** Values that the build or the deployment sets, such as `PLATFORM_URL`. */
  build: Record<string, string | undefined>;
  /** Where the platform is when the build does not say. */
  defaultPlatformUrl: string;
}
