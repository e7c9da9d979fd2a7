// Read by the bundler and by phone builds. On the web the served page carries the settings instead
// (see server/webApp/page.ts): one web build serves every edition and address.
const { settingsFromEnvironment } = require('./appSettings');
const { version } = require('./package.json');

const settings = settingsFromEnvironment();
const isChina = settings.appRegion?.trim().toLowerCase() === 'cn';
// Without an address the app looks for the local server.
const { baseUrl = 'http://localhost', apiUrl = baseUrl, webUrl = baseUrl } = settings;
const usesPlainHttp = [baseUrl, apiUrl, webUrl].some((address) => address.startsWith('http:'));

const PHOTOS_REASON =
  'Velmarion reads Thai text and names objects in photos that you pick, and sends your tutor those that you attach.';

module.exports = ({ config }) => ({
  ...config,
  name: 'Velmarion',
  slug: 'velmarion',
  version,
  scheme: isChina ? 'velmarioncn' : 'velmarion',
  orientation: 'default',
  icon: './assets/images/icon.png',
  userInterfaceStyle: 'automatic',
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
        microphonePermission:
          'Velmarion records your voice when you practise speaking, to tell you how it sounds.',
        // Listen mode goes on behind a locked screen.
        enableBackgroundPlayback: true,
      },
    ],
    [
      'expo-camera',
      {
        cameraPermission:
          'Velmarion reads Thai text and names objects that you photograph, and sends your tutor the photos that you take for it.',
      },
    ],
    ['expo-image-picker', { photosPermission: PHOTOS_REASON }],
    [
      'expo-media-library',
      {
        photosPermission: PHOTOS_REASON,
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
