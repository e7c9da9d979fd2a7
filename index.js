// Before everything else, so that the bundler's runtime is there when the first module wants it.
import '@expo/metro-runtime';

import { installBackListener } from './src/platform/backHandler/backHandler';

// Before the router listens: what a handler takes must not reach it.
installBackListener();

// Imports would run ahead of the call above. The layout is named here to be part of the first download: a page that has
// to wait for another one before it can draw anything loses a third of a second.
require('./src/app/_layout');
require('expo-router/entry');
