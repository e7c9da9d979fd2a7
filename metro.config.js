const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');
const { withUniwindConfig } = require('uniwind/metro');

const { ensureHantTables } = require('./scripts/hantTables');
const { withScreenDownloads } = require('./scripts/screenDownloads');

ensureHantTables();
const config = getDefaultConfig(__dirname);

// Modules run when they are first used, not all of them at start-up.
const defaultTransformOptions = config.transformer.getTransformOptions;
config.transformer.getTransformOptions = async (...args) => {
  const options = await defaultTransformOptions(...args);
  return { ...options, transform: { ...options.transform, inlineRequires: true } };
};

// Thai and Chinese texts as they are: escaped, they take twice the room.
config.transformer.minifierConfig.output.ascii_only = false;

config.transformer.asyncRequireModulePath = path.join(__dirname, 'src/platform/importPart.js');

// Packages that can only be imported whole, though the app needs little of them. Their files here export that little:
// whoever imports more adds it there.
const leanPackages = {
  'better-auth/client/plugins': 'betterAuthClientPlugins',
  culori: 'culori',
  'react-i18next': 'reactI18next',
};
// In browsers, what the router takes from itself otherwise.
const ownRouterParts = {
  'expo-router/_ctx': 'src/platform/routeModules.js',
  './createMemoryHistory': 'src/platform/pageHistory.ts',
  // Puts tags into the page's head, which no screen asks for. The phones' file does nothing.
  './ExpoHead': 'node_modules/expo-router/build/head/ExpoHead.android.js',
  './views/SuspenseFallback': 'src/shell/start/ArrivingScreen.tsx',
};
// What libraries bring along to browsers though no screen has it: animated lists, and files of drawings. Whoever wants one
// takes it off here.
const leftOut = [
  'react-native-web/dist/vendor/react-native/Animated/components/AnimatedFlatList.js',
  'react-native-web/dist/vendor/react-native/Animated/components/AnimatedSectionList.js',
  'react-native-svg/lib/module/deprecated.js',
  'react-native-svg/lib/module/xml.js',
].map((file) => path.join(__dirname, 'node_modules', file));
config.resolver.resolveRequest = (context, name, platform) => {
  const lean = Object.hasOwn(leanPackages, name) && leanPackages[name];
  const target = lean ? path.join(__dirname, 'scripts/leanPackages', lean) : name;
  const own = platform === 'web' && Object.hasOwn(ownRouterParts, name) && ownRouterParts[name];
  const found = context.resolveRequest(context, own ? path.join(__dirname, own) : target, platform);
  return platform === 'web' && leftOut.includes(found.filePath) ? { type: 'empty' } : found;
};

const withStyles = withUniwindConfig(config, {
  cssEntryFile: './src/global.css',
  dtsFile: './uniwind-types.d.ts',
});

module.exports = withScreenDownloads(withStyles);
