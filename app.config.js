const buildDefaults = require('./src/config/buildDefaults.json');
const { version, build } = require('./src/config/version.json');

/** Hosts of the platform whose links open the app on a device, separated by commas: "*.example.com,example.com". */
const linkHosts = process.env.LINK_HOSTS?.split(',').filter(Boolean) ?? [];

// The beginnings of the paths that the app knows. It opens others in the browser itself, and must not get them back.
const LINK_PATHS = [
  ...['/training', '/Training', '/community', '/Community', '/objective', '/Objective', '/catalog', '/Catalog'],
  ...['/certificateadministration/view/', '/CertificateAdministration/view/'],
  ...['/mobileauth', '/connect-or-redirect-store', '/openStore', '/link/'],
];

const linkFilter = {
  action: 'VIEW',
  autoVerify: true,
  category: ['BROWSABLE', 'DEFAULT'],
  data: linkHosts.flatMap((host) => LINK_PATHS.map((pathPrefix) => ({ scheme: 'https', host, pathPrefix }))),
};

const WHITE = '#FFFFFF';

module.exports = {
  name: 'Orbenta',
  slug: 'tarvion',
  scheme: 'tarvion',
  version,
  icon: './src/images/system/icon.png',
  orientation: 'default',
  userInterfaceStyle: 'light',
  android: {
    package: 'com.palvex.learning',
    versionCode: build,
    adaptiveIcon: { foregroundImage: './src/images/system/icon-foreground.png', backgroundColor: WHITE },
    // Names the project through which messages come. Without it there are none.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE || undefined,
    intentFilters: linkHosts.length > 0 ? [linkFilter] : [],
    permissions: [
      'android.permission.CAMERA',
      'android.permission.RECORD_AUDIO',
      'android.permission.READ_CALENDAR',
      'android.permission.WRITE_CALENDAR',
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      'android.permission.POST_NOTIFICATIONS',
    ],
    // Packages and the generated project ask for them, and nothing that the app does needs them.
    blockedPermissions: [
      'android.permission.ACCESS_WIFI_STATE',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
      'android.permission.SYSTEM_ALERT_WINDOW',
    ],
  },
  ios: {
    bundleIdentifier: 'com.palvex.learning',
    buildNumber: String(build),
    supportsTablet: true,
    // Without a host there is nothing that the app's profile would have to allow.
    associatedDomains: linkHosts.length > 0 ? linkHosts.map((host) => `applinks:${host}`) : undefined,
    // An iPad that shows apps side by side lets none of them lock its orientation.
    requireFullScreen: true,
    infoPlist: {
      NSFaceIDUsageDescription: 'Your face opens the app without a password.',
    },
  },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  plugins: [
    // Without it, what the Xcode of iOS 27 builds ends at its launch.
    ['expo-build-properties', { ios: { enableSceneSupport: true } }],
    './scripts/withFreshIntents.js',
    './scripts/withLocalServer.js',
    // Android tells apps of one another only where they ask: learners pick files of all kinds.
    ['react-native-file-viewer-turbo', { mimeTypes: ['*/*'] }],
    'expo-sqlite',
    ['expo-splash-screen', { image: './src/images/system/icon.png', imageWidth: 140, backgroundColor: WHITE }],
    [
      'expo-notifications',
      {
        icon: './src/images/system/notification.png',
        // Created by the app: see src/services/notifications/channels.ts.
        defaultChannel: 'DEFAULT_ANDROID_CHANNEL_ID',
        // Without it iOS counts nothing that comes while the app is away.
        enableBackgroundRemoteNotifications: true,
        mode: process.env.PUSH_MODE || 'development',
      },
    ],
    ['react-native-permissions', { iosPermissions: ['Calendars', 'Camera', 'FaceID', 'Microphone', 'Notifications'] }],
    [
      'expo-camera',
      {
        cameraPermission: 'You can take pictures and films for your courses, and scan codes.',
        microphonePermission: 'Your films and recordings have sound.',
      },
    ],
    [
      'expo-calendar',
      { calendarPermission: 'Your calendar shows the sessions that you have booked.', remindersPermission: false },
    ],
    [
      'expo-media-library',
      {
        // Google Play refuses apps that ask for all pictures, films and sounds. This one only adds to them.
        granularPermissions: [],
        savePhotosPermission: 'Pictures that you save from a page go to your library.',
      },
    ],
    ['expo-image-picker', { photosPermission: 'You can hand in pictures and films from your library.' }],
  ],
  // What a build sets through its environment, be it empty, else what the local platform expects. See src/config/buildValues.
  extra: Object.fromEntries(Object.entries(buildDefaults).map(([name, value]) => [name, process.env[name] ?? value])),
};
