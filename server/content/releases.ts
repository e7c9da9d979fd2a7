import type { AppVersionInfo } from '../../src/shell/appVersion/versionRules';

/** The app's releases by channel. The store's page is the site's own "/download" where none is named. */
export const RELEASES: Record<string, AppVersionInfo> = Object.fromEntries(
  ['dev', 'beta', 'production'].map((channel) => [
    channel,
    {
      latestVersion: '1.0.0',
      minimumVersion: '1.0.0',
      changelog: {
        en: ['A dictionary that hears and speaks', 'Lessons from the first letter on'],
        zh: ['能听会说的词典', '从第一个字母开始的课程'],
      },
    },
  ]),
);
