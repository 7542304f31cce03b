const { transformIgnorePatterns } = require('jest-expo/jest-preset');

const modules = [
  '@legendapp|@reduxjs|redux|react-redux|redux-saga|@redux-saga|typed-redux-saga|reselect|immer',
  '@native-html|@jsamr|stringify-entities|character-entities|@noble',
  'web-push|https-proxy-agent|agent-base|proxy-agent-negotiate',
].join('|');

module.exports = {
  preset: 'jest-expo/web',
  testEnvironment: 'node',
  // Also where a test draws into a page: the local platform runs beside it.
  testEnvironmentOptions: { customExportConditions: ['node', 'node-addons'] },
  resolver: 'react-native-worklets/jest/resolver.js',
  globalSetup: './scripts/buildWebPages.mjs',
  setupFiles: ['fake-indexeddb/auto', 'react-native-gesture-handler/jestSetup', './jest.setup.ts'],
  // What a test leaves running holds its process for seconds.
  forceExit: true,
  // The bundles are built at the same time.
  testTimeout: 30_000,
  // One of the packages' pages is called "test".
  testPathIgnorePatterns: ['/node_modules/', '/e2e/', '/server/packages/'],
  moduleNameMapper: {
    // As the bundler does it: see metro.config.js.
    '^@legendapp/list/react-native$': '<rootDir>/node_modules/@legendapp/list/react-native.js',
    // The part that the app loads is there for bundlers alone.
    '^@zip\\.js/zip\\.js/lib/zip-core-reader\\.js$': '@zip.js/zip.js',
  },
  transformIgnorePatterns: transformIgnorePatterns.map((p) => p.replace('(?!(', `(?!(${modules}|`)),
};
