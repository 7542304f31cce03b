const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { noteModule } = require('./scripts/licences');

const config = getDefaultConfig(__dirname);

// What the bundler keeps of a file has the switch's value in it.
config.cacheVersion += process.env.EXPO_PUBLIC_PLAYGROUND ?? '';

config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

// Each build comes with the licences of what it holds.
config.serializer.processModuleFilter = noteModule;

// Modules of the toolkit that are empty, wrong or needlessly heavy in a browser. Ours stand in src/web under the same
// name.
const REPLACED_IN_BROWSER =
  /(?:\/exports|\/modules|^\.)\/(Alert|BackHandler|I18nManager|RefreshControl|ScrollViewBase|Text|UIManager|prefixStyles)$/;

const ourOwn = (name) => ({ type: 'sourceFile', filePath: path.join(__dirname, 'src/web', `${name}.tsx`) });

const LIST_FOR_DEVICES = path.join(path.dirname(require.resolve('@legendapp/list/react')), 'react-native.js');

// Without it the workflows' library, which is asked for by two addresses, would be there twice.
config.resolver.unstable_conditionsByPlatform.web.push('module');

// For devices the bundler would take what these packages have for servers, and a parser that only browsers have.
const OF_CLOUD = /[\\/]@(?:aws-sdk|smithy)[\\/]/;
const DEVICE_FIELDS = ['react-native', 'browser', 'module', 'main'];
/** Messages need none of it, and what it has in common with the rest would be loaded by everybody. */
const NEVER_CALLED = '@smithy/core/event-streams';
const PLAIN_PARSER = path.join(__dirname, 'node_modules/@aws-sdk/xml-builder/dist-es/xml-parser.js');

// What keeps texts from one drawing to the next. Ours keep them only as long as their language is spoken.
const KEEPERS_OF_TEXTS = { 'react/compiler-runtime': 'compilerRuntime.ts', reselect: 'reselect.ts' };
const FOLLOWING = path.join(__dirname, 'src/i18n/following');

config.resolver.resolveRequest = (context, name, platform) => {
  const keeper = KEEPERS_OF_TEXTS[name];
  if (keeper && !context.originModulePath.startsWith(FOLLOWING)) {
    return { type: 'sourceFile', filePath: path.join(FOLLOWING, keeper) };
  }
  if (name === NEVER_CALLED) return { type: 'empty' };
  if (platform !== 'web') {
    const isOfCloud = OF_CLOUD.test(`/${name}`) || OF_CLOUD.test(context.originModulePath);
    if (isOfCloud && name === './xml-parser') return { type: 'sourceFile', filePath: PLAIN_PARSER };
    return context.resolveRequest(isOfCloud ? { ...context, mainFields: DEVICE_FIELDS } : context, name, platform);
  }

  if (name === 'react-native-reanimated' && context.originModulePath.includes('react-native-gesture-handler')) {
    return { type: 'empty' };
  }
  // Asked for in both ways, it would be there twice.
  if (name === 'immer') return context.resolveRequest({ ...context, isESMImport: true }, name, platform);
  // What it has for browsers draws elements of its own, without the toolkit's test ids, paddings and pull to refresh.
  if (name === '@legendapp/list/react-native') return { type: 'sourceFile', filePath: LIST_FOR_DEVICES };

  // The packages need all of it, our own code next to nothing.
  if (name === 'expo' && !context.originModulePath.includes('node_modules')) return ourOwn('expo');

  const inToolkit = /react-native-web[\\/]/.test(context.originModulePath + name);
  const ours = inToolkit && REPLACED_IN_BROWSER.exec(name);
  if (ours) return ourOwn(ours[1]);
  // The drawer would answer the same Escape that has just closed a window in front of it.
  if (name === '../utils/addCancelListener') return context.resolveRequest(context, `${name}.native`, platform);
  // Styles are checked while the app is developed. Otherwise nobody calls this.
  if (inToolkit && name === './validate' && !context.dev) return { type: 'empty' };
  return context.resolveRequest(context, name, platform);
};

module.exports = config;
