// Before everything else, so that the bundler's runtime is there when the first module wants it.
import '@expo/metro-runtime';
import { installBackListener } from './src/platform/backHandler/backHandler';

// Before the router listens: what a handler takes must not reach it.
installBackListener();

// Imports would run ahead of the call above. Named here to be part of the first download: the layouts, since the router
// asks for all of them before it draws anything. Two large ones come later (src/platform/routeModules.js).
require.context('./src/app', true, /^(?!\.\/(settings|tutor)\/_layout).*_layout\.tsx$/);
require('./src/app/_layout');
require('expo-router/entry');
