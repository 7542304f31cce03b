// Lets the bundler fetch later files.
require('expo/src/Expo.fx');

/** All that our own code takes of the package in a browser. The whole one comes with the first screen that needs it. */
export const reloadAppAsync = async (): Promise<void> => location.reload();
