import { installBackListener } from './src/platform/backHandler/backHandler';

// Before the router listens: what a handler takes must not reach it. Imports would run first, so the router is required.
installBackListener();
require('expo-router/entry');
