// What a build sets through its environment. The app reads it in src/config/buildValues.
const BUILD_VALUES = [
  'APP_KEY',
  'ENVIRONMENTS',
  'REVIEW_APP_DOMAIN',
  'GROUP_SUBDOMAINS',
  'NORDAVIA_SUBDOMAINS',

  'PLATFORM_URL',
  'EDITION',
  'SUBDOMAIN',
  'CRASH_REPORTS_URL',
  'PUBLIC_ADDRESS_URL',
  'CERTIFICATE_PICTURES_URL',
  'VPN_IP_ADDRESS',
];

module.exports = {
  name: 'Orbenta',
  slug: 'tarvion',
  scheme: 'tarvion',
  version: '2.56.5',
  orientation: 'default',
  userInterfaceStyle: 'light',
  android: { package: 'com.palvex.learning', versionCode: 435 },
  ios: {
    bundleIdentifier: 'com.palvex.learning',
    buildNumber: '435',
    supportsTablet: true,
    // An iPad that shows apps side by side lets none of them lock its orientation.
    requireFullScreen: true,
    infoPlist: { NSFaceIDUsageDescription: 'Your face opens the app without a password.' },
  },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  plugins: [
    './scripts/withComponentName.js',
    'expo-sqlite',
    'expo-splash-screen',
    [
      'expo-camera',
      {
        cameraPermission: 'You can take pictures and films for your courses, and scan codes.',
        microphonePermission: 'Your films and recordings have sound.',
      },
    ],
  ],
  extra: {
    // The key by which the local platform knows the app.
    APP_KEY: 'demo-app-key',
    ...Object.fromEntries(BUILD_VALUES.flatMap((name) => (process.env[name] ? [[name, process.env[name]]] : []))),
  },
};
