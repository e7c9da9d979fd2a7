import * as WebBrowser from 'expo-web-browser';
import { Linking } from 'react-native';

import type { UrlOpener } from './types';

export const openUrl: UrlOpener['openUrl'] = async (url) => {
  await Linking.openURL(url);
};

export const openFoundUrl: UrlOpener['openFoundUrl'] = async (find) => {
  const url = await find();
  if (url) await openUrl(url);
};

export const openInAppBrowser: UrlOpener['openInAppBrowser'] = async (url) => {
  await WebBrowser.openBrowserAsync(url);
};
