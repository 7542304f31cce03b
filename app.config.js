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
  ios: { bundleIdentifier: 'com.palvex.learning', buildNumber: '435', supportsTablet: true },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  plugins: ['./scripts/withComponentName.js', 'expo-sqlite', 'expo-splash-screen'],
  extra: {
    // The key by which the local platform knows the app.
    APP_KEY: 'demo-app-key',
    ...Object.fromEntries(BUILD_VALUES.flatMap((name) => (process.env[name] ? [[name, process.env[name]]] : []))),
  },
};
