import type { UrlOpener } from './types';

const OTHER_APPS = ['mailto:', 'tel:', 'sms:'];

export const openUrl: UrlOpener['openUrl'] = async (url) => {
  const address = new URL(url, window.location.href);
  // A server that people try out at home has no certificate.
  if (address.host === window.location.host) address.protocol = window.location.protocol;
  const { href, protocol } = address;
  if (OTHER_APPS.includes(protocol)) {
    window.location.assign(href);
    return;
  }
  // A script address would run with the rights of this page.
  if (protocol !== 'https:' && protocol !== 'http:') throw new Error(`Cannot open ${protocol} addresses`);
  // With "noopener" the browser wouldn't tell whether it blocked the window, so the bond is cut by hand.
  const tab = window.open('', '_blank');
  if (!tab) throw new Error('The browser blocked the new window');
  tab.opener = null;
  tab.location.replace(href);
};

export const openInAppBrowser: UrlOpener['openInAppBrowser'] = openUrl;
