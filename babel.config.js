module.exports = (api) => {
  const web = api.caller((caller) => caller?.platform === 'web');
  api.cache.using(() => String(web));
  // In the browser gestures load no animation package, but the worklets plugin has to stay:
  // without it animations freeze at their first frame and raise no error.
  return web
    ? {
        presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
        plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
      }
    : { presets: ['babel-preset-expo'] };
};
