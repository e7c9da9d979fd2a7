// Read by the bundler and by phone builds. On the web the served page carries the settings instead
// (see server/page.ts): one web build serves every edition and address.
const { settingsFromEnvironment } = require('./appSettings');

module.exports = ({ config }) => ({
  ...config,
  name: 'Velmarion',
  slug: 'velmarion',
  version: '1.0.0',
  scheme: process.env.APP_REGION === 'cn' ? 'velmarioncn' : 'velmarion',
  orientation: 'default',
  icon: './assets/images/icon.png',
  userInterfaceStyle: 'automatic',
  ios: { bundleIdentifier: 'example.velmarion.app', buildNumber: '1', supportsTablet: true },
  android: { package: 'example.velmarion.app', versionCode: 1 },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/favicon.png' },
  plugins: [
    ['expo-router', { asyncRoutes: { web: true, default: false }, sitemap: false }],
    'expo-secure-store',
    'expo-localization',
    'expo-audio',
    'expo-web-browser',
  ],
  experiments: { reactCompiler: true, typedRoutes: false },
  extra: { velmarion: process.env.BUILD_FOR_WEB ? {} : settingsFromEnvironment() },
});
