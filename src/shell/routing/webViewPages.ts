import { type DisplayLocale, getLocale } from '@/locales/localeStore';

import { isWebviewPath, splitQuery } from './webPaths';

/** In Traditional only where Taiwan has another word: the rest is converted. */
type PageTitle = Partial<Record<DisplayLocale, string>>;

/** The site's pages that the app shows, with the titles for the app's header. */
export const WEBVIEW_PAGES: Readonly<Record<string, PageTitle>> = {
  '/reading': { zh: 'AI 阅读', en: 'AI Reading' },
  '/statistics': { zh: '统计数据', 'zh-Hant': '統計資料', en: 'Statistics' },
  '/campaign/v3-beta': { zh: 'V3 全量公测', en: 'V3 Full Beta' },
  '/campaign/classic-retirement': { zh: '经典课程下线通知', en: 'Classic Course Retirement' },
  '/grammar': { zh: '语法中心', en: 'Grammar' },
  '/grammar/consonants': { zh: '辅音表', 'zh-Hant': '子音表', en: 'Consonants' },
  '/grammar/vowels': { zh: '元音表', 'zh-Hant': '母音表', en: 'Vowels' },
  '/grammar/rules': { zh: '声调规则', en: 'Tone Rules' },
  '/help': { zh: '帮助中心', en: 'Help Center' },
  '/terms': { zh: '服务条款', en: 'Terms of Service' },
  '/privacy': { zh: '隐私政策', en: 'Privacy Policy' },
  '/blog': { zh: '博客', 'zh-Hant': '部落格', en: 'Blog' },
  '/legal/cn/algorithm': { zh: '算法声明', 'zh-Hant': '演算法聲明', en: 'Algorithm Filing' },
  '/legal/cn/sdk-list': { zh: '第三方 SDK 清单', en: 'Third-Party SDK List' },
  '/legal/cn/minor-protection': { zh: '未成年人保护', en: 'Minor Protection' },
  '/legal/cn/report': { zh: '投诉举报', en: 'Report & Appeal' },
  '/legal/cn/privacy': { zh: '隐私政策', en: 'Privacy Policy' },
  '/legal/cn/terms': { zh: '用户协议', en: 'Terms of Service' },
};

const TITLES = Object.entries<PageTitle>({
  ...WEBVIEW_PAGES,
  '/grammar/sentences': { zh: '句型', en: 'Sentences' },
  // The inbox is a screen of the app; the messages below it are pages.
  '/messages': { zh: '消息', 'zh-Hant': '訊息', en: 'Messages' },
});

/** `path` may have a query, but no language prefix. */
export function isWebViewPage(path: string): boolean {
  return isWebviewPath(splitQuery(path)[0]);
}

/** "" for a page without title. A page below a listed one takes the first that fits. */
export function getWebViewPageTitle(path: string, locale: DisplayLocale = getLocale()): string {
  const [page] = splitQuery(path);
  const found =
    TITLES.find(([listed]) => page === listed) ?? TITLES.find(([listed]) => page.startsWith(`${listed}/`));
  return found?.[1][locale] ?? found?.[1].zh ?? '';
}
