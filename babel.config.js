// The plugin writes this option into its own. Jest takes that for another configuration and transforms every file anew:
// what does not enumerate leaves no trace there.
const workletOptions = Object.defineProperty({ omitNativeOnlyData: true }, 'importForwarding', { writable: true });

// Node's own import() is closed to code that runs in a test.
const env = { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } };

module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform === 'web');
  api.cache.using(() => `${web} ${process.env.NODE_ENV}`);
  // In the browser gestures load no animation package, but the worklets plugin has to stay:
  // without it animations freeze at their first frame and raise no error.
  return web
    ? {
        presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
        plugins: [['react-native-worklets/plugin', workletOptions]],
        env,
      }
    : { presets: ['babel-preset-expo'], env };
};
