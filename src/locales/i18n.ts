/**
 * The one catalogue of texts. Components read it with useTranslation and are drawn again after a change of language;
 * other code calls i18n.t with the namespace in the key ("common:retry"), and awaits loadTexts first for a namespace
 * that startTables.web.ts doesn't hold.
 */
import i18n, { type BackendModule } from 'i18next';
import { initReactI18next, useTranslation } from 'react-i18next';

import { downloadPart } from '@/platform/downloadPart';
import { followOtherTabs } from '@/platform/otherTabs';
import { noteScreenDownload } from '@/platform/screenDownloads';
import { getSupportEmail } from '@/platform/supportEmail';

import { getHantResources, loadHant } from './hant/loader';
import { type DisplayLocale, getDisplayLocale, toDisplayLocale, useLocaleStore } from './localeStore';
import type { TextNamespace, TextTable } from './namespaces';
import { START_TABLES } from './startTables';
import { TEXT_CHUNKS } from './textChunks';

export { i18n, useTranslation };
export default i18n;

/** A screen without its texts is of no use, so it waits until the connection is back. */
async function loadTable(language: string, namespace: string): Promise<TextTable> {
  const load = TEXT_CHUNKS[namespace as TextNamespace];
  if (!load || (language !== 'en' && language !== 'zh')) return {};
  const download = downloadPart(load);
  noteScreenDownload(download);
  return (await download)[language];
}

const chunkBackend: BackendModule = {
  type: 'backend',
  callbackApi: false,
  init: () => {},
  read: loadTable,
};

/** The language that the catalogue shows or is changing to. */
let followedLanguage: string;
let hantRegistered = false;
let latestRequest = 0;

function startLanguage(): 'en' | 'zh' {
  try {
    return getDisplayLocale() === 'en' ? 'en' : 'zh';
  } catch {
    return 'en';
  }
}

i18n.on('languageChanging', (language) => {
  followedLanguage = language;
});

void i18n
  .use(chunkBackend)
  .use(initReactI18next)
  .init({
    lng: startLanguage(),
    fallbackLng: 'zh',
    load: 'currentOnly',
    resources: START_TABLES,
    partialBundledLanguages: true,
    ns: Object.keys(START_TABLES.en),
    defaultNS: 'common',
    initAsync: false,
    returnNull: false,
    interpolation: {
      prefix: '{',
      suffix: '}',
      escapeValue: false,
      // Matches nothing: no text refers to another one, and what a user typed must not either.
      nestingPrefixEscaped: '(?!)',
      defaultVariables: { supportEmail: getSupportEmail() },
    },
  });

useLocaleStore.subscribe(({ locale, script }) => {
  const displayLocale = toDisplayLocale(locale, script);
  if (displayLocale === 'zh-Hant' && !hantRegistered) return;
  if (displayLocale !== followedLanguage) void i18n.changeLanguage(displayLocale);
});

/** For code outside components, before it reads from a namespace that may not be here yet. */
export function loadTexts(...namespaces: TextNamespace[]): Promise<void> {
  return i18n.loadNamespaces(namespaces);
}

/** Rejects when the Traditional tables can't be loaded; the next call tries again. */
export async function loadHantResources(): Promise<void> {
  await loadHant();
  if (!hantRegistered) {
    for (const [namespace, table] of Object.entries(getHantResources())) {
      i18n.addResourceBundle('zh-Hant', namespace, table, true, true);
    }
    hantRegistered = true;
  }
  if (getDisplayLocale() === 'zh-Hant' && i18n.language !== 'zh-Hant') await i18n.changeLanguage('zh-Hant');
}

// Which language it will be shows only afterwards.
followOtherTabs(useLocaleStore, loadHantResources);

/**
 * Applies the user's choice of language. The last choice wins: false says that a later one overtook this one. Rejects
 * when the Traditional tables can't be loaded; the language then stays as it was.
 */
export async function setDisplayLocale(displayLocale: DisplayLocale): Promise<boolean> {
  const request = ++latestRequest;
  if (displayLocale === 'zh-Hant') {
    try {
      await loadHantResources();
    } catch (error) {
      if (request !== latestRequest) return false;
      throw error;
    }
    if (request !== latestRequest) return false;
  }
  if (displayLocale === 'en') useLocaleStore.setState({ locale: 'en' });
  else useLocaleStore.setState({ locale: 'zh', script: displayLocale === 'zh-Hant' ? 'Hant' : 'Hans' });
  return true;
}
