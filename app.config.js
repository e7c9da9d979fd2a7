// Read by the bundler and by phone builds. On the web the served page carries the settings instead
// (see server/webApp/page.ts): one web build serves every edition and address.
const { settingsFromEnvironment } = require('./appSettings');
const { version } = require('./package.json');
const { en: reasons, ...translations } = require('./scripts/permissionTexts');

const settings = settingsFromEnvironment();
const isChina = settings.appRegion?.trim().toLowerCase() === 'cn';
// Without an address the app looks for the local server.
const { baseUrl = 'http://localhost', apiUrl = baseUrl, webUrl = baseUrl } = settings;
const usesPlainHttp = [baseUrl, apiUrl, webUrl].some((address) => address.startsWith('http:'));

const NAME = 'Velmarion';

module.exports = ({ config }) => ({
  ...config,
  name: NAME,
  slug: 'velmarion',
  version,
  scheme: isChina ? 'velmarioncn' : 'velmarion',
  orientation: 'default',
  icon: './assets/images/icon.png',
  userInterfaceStyle: 'automatic',
  // An iPhone's own pickers and menus speak to a learner only in English and these languages. Android wants the app's name
  // in each of them.
  locales: process.env.BUILD_FOR_WEB
    ? {}
    : Object.fromEntries(
        Object.entries(translations).map(([language, ios]) => [
          language,
          { ios, android: { app_name: NAME } },
        ]),
      ),
  ios: { bundleIdentifier: 'example.velmarion.app', buildNumber: '1', supportsTablet: true },
  android: {
    package: 'example.velmarion.app',
    versionCode: 1,
    adaptiveIcon: { foregroundImage: './assets/images/icon.png', backgroundColor: '#F6F6F4' },
    // From the template: to draw over other apps, which this one never does.
    blockedPermissions: ['android.permission.SYSTEM_ALERT_WINDOW'],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/images/favicon.png' },
  plugins: [
    ['expo-router', { asyncRoutes: { web: true, default: false }, sitemap: false }],
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-localization',
    [
      'expo-audio',
      {
        microphonePermission: reasons.NSMicrophoneUsageDescription,
        // Listen mode goes on behind a locked screen.
        enableBackgroundPlayback: true,
      },
    ],
    ['expo-camera', { cameraPermission: reasons.NSCameraUsageDescription }],
    ['expo-image-picker', { photosPermission: reasons.NSPhotoLibraryUsageDescription }],
    [
      'expo-media-library',
      {
        photosPermission: reasons.NSPhotoLibraryUsageDescription,
        savePhotosPermission: false,
        // The system's picker needs no permission, only a gallery of the app's own does.
        granularPermissions: settings.capUseCustomGallery ? ['photo'] : [],
      },
    ],
    'expo-web-browser',
    // The beginning of StartupSplash.tsx, in its place.
    [
      'expo-splash-screen',
      { backgroundColor: '#080B14', image: './assets/images/splash-mark.png', imageWidth: 96 },
    ],
    ...(usesPlainHttp ? ['./scripts/allowPlainHttp'] : []),
  ],
  experiments: { reactCompiler: true, typedRoutes: false },
  extra: { velmarion: process.env.BUILD_FOR_WEB ? {} : settings },
});
