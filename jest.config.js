const { transformIgnorePatterns } = require('jest-expo/jest-preset');

const modules = '@reduxjs|redux|react-redux|redux-saga|@redux-saga|typed-redux-saga|reselect|immer';

module.exports = {
  preset: 'jest-expo/web',
  testEnvironment: 'node',
  resolver: 'react-native-worklets/jest/resolver.js',
  setupFiles: ['fake-indexeddb/auto', 'react-native-gesture-handler/jestSetup', './jest.setup.ts'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/'],
  transformIgnorePatterns: transformIgnorePatterns.map((p) => p.replace('(?!(', `(?!(${modules}|`)),
};
