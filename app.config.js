const { version, build } = require('./src/config/version.json');

// What a build sets through its environment. The app reads it in src/config/buildValues.
const BUILD_VALUES = [
  'APP_KEY',
  'TGGL_CLIENT_KEY',
  'PRODUCT_EVENTS_KEY',
  'PRODUCT_EVENTS_TEST_KEY',
  'GUIDANCE_EVENTS_KEY',
  'ADMIN_ACCESS_CODE',
  'CUSTOMER_ACCESS_CODE',
  'ENVIRONMENTS',
  'REVIEW_APP_DOMAIN',
  'GROUP_SUBDOMAINS',
  'NORDAVIA_SUBDOMAINS',

  'PLATFORM_URL',
  'EDITION',
  'SUBDOMAIN',
  'CRASH_REPORTS_URL',
  'PRODUCT_EVENTS_URL',
  'GUIDANCE_EVENTS_URL',
  'TALK_CHANNELS_URL',
  'PUBLIC_ADDRESS_URL',
  'CERTIFICATE_PICTURES_URL',
  'VPN_IP_ADDRESS',
];

/** Hosts of the platform whose links open the app on a device, separated by commas: "*.example.com,example.com". */
const linkHosts = process.env.LINK_HOSTS?.split(',') ?? [];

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

module.exports = {
  name: 'Orbenta',
  slug: 'tarvion',
  scheme: 'tarvion',
  version,
  orientation: 'default',
  userInterfaceStyle: 'light',
  android: {
    package: 'com.palvex.learning',
    versionCode: build,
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
  },
  ios: {
    bundleIdentifier: 'com.palvex.learning',
    buildNumber: String(build),
    supportsTablet: true,
    associatedDomains: linkHosts.map((host) => `applinks:${host}`),
    // An iPad that shows apps side by side lets none of them lock its orientation.
    requireFullScreen: true,
    infoPlist: {
      NSFaceIDUsageDescription: 'Your face opens the app without a password.',
      NSCalendarsFullAccessUsageDescription: 'Your calendar shows the sessions that you have booked.',
    },
  },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  plugins: [
    './scripts/withComponentName.js',
    'expo-sqlite',
    'expo-splash-screen',
    ['react-native-permissions', { iosPermissions: ['Calendars', 'Camera', 'FaceID', 'Microphone', 'Notifications'] }],
    [
      'expo-camera',
      {
        cameraPermission: 'You can take pictures and films for your courses, and scan codes.',
        microphonePermission: 'Your films and recordings have sound.',
      },
    ],
  ],
  extra: {
    // The keys by which the local platform knows the app.
    APP_KEY: 'demo-app-key',
    TGGL_CLIENT_KEY: 'demo-flags-key',
    PRODUCT_EVENTS_KEY: 'demo-product-key',
    PRODUCT_EVENTS_TEST_KEY: '0c2f7a914be85d36a7f1c08e5b9d2463',
    GUIDANCE_EVENTS_KEY: 'demo-guidance-key',
    ADMIN_ACCESS_CODE: '#admin',
    CUSTOMER_ACCESS_CODE: '#customer',
    ...Object.fromEntries(BUILD_VALUES.flatMap((name) => (process.env[name] ? [[name, process.env[name]]] : []))),
  },
};
