import type { UrlOpener } from './types';

const OTHER_APPS = ['mailto:', 'tel:', 'sms:'];

function readAddress(url: string): URL {
  const address = new URL(url, window.location.href);
  // A server that people try out at home has no certificate.
  if (address.host === window.location.host) address.protocol = window.location.protocol;
  return address;
}

/** A script address would run with the rights of this page. */
function assertWebPage({ protocol }: URL): void {
  if (protocol !== 'https:' && protocol !== 'http:') throw new Error(`Cannot open ${protocol} addresses`);
}

function openTab(): Window {
  // With "noopener" the browser wouldn't tell whether it blocked the window, so the bond is cut by hand.
  const tab = window.open('', '_blank');
  if (!tab) throw new Error('The browser blocked the new window');
  tab.opener = null;
  return tab;
}

export const openUrl: UrlOpener['openUrl'] = async (url) => {
  const address = readAddress(url);
  const { href, protocol } = address;
  if (OTHER_APPS.includes(protocol)) {
    window.location.assign(href);
    return;
  }
  assertWebPage(address);
  openTab().location.replace(href);
};

/** Some browsers block a tab that opens long after the press: it opens empty, and gets its address later. */
export const openFoundUrl: UrlOpener['openFoundUrl'] = async (find) => {
  const tab = openTab();
  try {
    const url = await find();
    if (!url) return tab.close();
    const address = readAddress(url);
    assertWebPage(address);
    tab.location.replace(address.href);
  } catch (error) {
    tab.close();
    throw error;
  }
};

export const openInAppBrowser: UrlOpener['openInAppBrowser'] = openUrl;
