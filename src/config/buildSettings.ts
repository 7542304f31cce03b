import { build, version } from './version.json';

export const BuildSettings = {
  name: 'tarvion',
  displayName: 'Orbenta',
  environment: 'store',
  branch: 'master',
  dynamicLinkPrefix: 'links.palvex.example',
  /** Scheme of the links that lead back into the app. */
  deepLinkPrefix: 'tarvion',
  displayVersion: version,
  intervalVersion: version,
  dist: build,
  bundle: 'com.palvex.learning',
  iosAppId: '1500000435',
  /** A restricted build handles no push message in the background and ignores the link that launched it. */
  restrictedVersion: false,
  enableRemoteNotifications: true,
};

type Settings = typeof BuildSettings;

/** The setting, or false for one that this build does not have. */
export function getSetting<Key extends keyof Settings>(key: Key): Settings[Key];
export function getSetting(key: string): Settings[keyof Settings];
export function getSetting(key: string): unknown {
  return Object.hasOwn(BuildSettings, key) ? BuildSettings[key as keyof Settings] : false;
}
