import { readFile } from 'node:fs/promises';

import { type Context, Hono } from 'hono';

import { APP_EMBED_PARAM, APP_EMBED_VALUE } from '../../src/platform/webView/embedParam';
import { now } from '../clock';
import { asInTaiwan } from '../content/course/inTaiwan';
import type { ServerContext } from '../context';
import { readProgress } from '../course/progress';
import { readDashboard, readStatistics } from '../home/readFigures';
import { openInbox } from '../messages/inbox';
import { currentUser } from '../session';
import { currentListId, studiedLists } from '../wordLists/library';
import { article } from './article';
import { PAGE_FONT_FILES } from './fonts';
import { consonantsPage, grammarPage, sentencesPage, toneRulesPage, vowelsPage } from './grammar';
import { helpPage } from './help';
import { renderPage } from './layout';
import {
  algorithmPage,
  cnPrivacyPage,
  cnTermsPage,
  minorProtectionPage,
  privacyPage,
  reportPage,
  sdkListPage,
  termsPage,
} from './legal';
import { messagePage } from './message';
import { betaPage, blogPage, classicRetirementPage, downloadPage } from './news';
import { readingPage } from './reading';
import { signedOutStatisticsPage, statisticsPage } from './statistics';
import type { PageLanguage, PageView, SitePage } from './types';

const PAGES: Record<string, SitePage> = {
  '/campaign/v3-beta': betaPage,
  '/campaign/classic-retirement': classicRetirementPage,
  '/grammar': grammarPage,
  '/grammar/consonants': consonantsPage,
  '/grammar/vowels': vowelsPage,
  '/grammar/rules': toneRulesPage,
  '/grammar/sentences': sentencesPage,
  '/help': helpPage,
  '/terms': termsPage,
  '/privacy': privacyPage,
  '/blog': blogPage,
  '/legal/cn/algorithm': algorithmPage,
  '/legal/cn/sdk-list': sdkListPage,
  '/legal/cn/minor-protection': minorProtectionPage,
  '/legal/cn/report': reportPage,
  '/legal/cn/privacy': cnPrivacyPage,
  '/legal/cn/terms': cnTermsPage,
  '/download': downloadPage,
};

const missingPage = article(
  ['Page not found', '页面不存在'],
  [{ paragraphs: [['There is nothing at this address.', '此地址没有内容。']] }],
);

const signedOutPage = article(
  ['Messages', '消息'],
  [{ paragraphs: [['Sign in to read your messages.', '登录后即可阅读消息。']] }],
);

/** The app marks what it shows in its frame. Browsers tell frames apart too, but only under https or localhost. */
const isInFrame = (c: Context) =>
  c.req.query(APP_EMBED_PARAM) === APP_EMBED_VALUE || c.req.header('Sec-Fetch-Dest') === 'iframe';
const isInApp = (c: Context) => isInFrame(c) || !!c.req.header('User-Agent')?.includes('VelmarionApp/');

/** The makers' web pages, in English and, below /zh, in Chinese. */
export function pageRoutes(context: ServerContext): Hono {
  const routes = new Hono();
  const inbox = openInbox(context);

  /** The app writes English without a prefix; the site leaves it out for the edition's own language. */
  function viewOf(c: Context): PageView {
    const plainLanguage: PageLanguage = context.config.appRegion === 'cn' && !isInApp(c) ? 'zh' : 'en';
    const prefix = /^\/(en|zh)(?=\/|$)/.exec(c.req.path)?.[1] as PageLanguage | undefined;
    const language = prefix ?? plainLanguage;
    return {
      language,
      say: ([en, zh]) => (language === 'zh' ? zh : en),
      link: (path) => (language === plainLanguage ? path : `/${language}${path}`),
    };
  }

  /** The pages are written in Simplified Chinese. Who chose no script gets that of their browser. */
  async function readsTraditional(c: Context): Promise<boolean> {
    const user = await currentUser(c, context);
    const language = user && (await context.database.documents.read(user.id, 'preferences'))?.language;
    if (language === 'zh' || language === 'zh-Hant') return language === 'zh-Hant';
    return /^zh-(?:Hant|TW|HK|MO)/i.test(c.req.header('Accept-Language') ?? '');
  }

  async function show(c: Context, page: SitePage, status: 200 | 401 | 404 = 200) {
    const view = viewOf(c);
    const text = String(await renderPage(page, view));
    const isTraditional = view.language === 'zh' && (await readsTraditional(c));
    return c.html(
      isTraditional ? asInTaiwan(text).replace('<html lang="zh"', '<html lang="zh-Hant"') : text,
      status,
    );
  }

  const missing = (c: Context) => show(c, missingPage, 404);

  for (const [path, page] of Object.entries(PAGES)) {
    routes.on('GET', [path, `/en${path}`, `/zh${path}`], (c) => show(c, page));
  }

  routes.on('GET', ['/reading', '/en/reading', '/zh/reading'], async (c) => {
    const user = await currentUser(c, context);
    const progress = user ? await readProgress(context, user.id) : {};
    return show(c, readingPage(c.req.query('unitId'), progress));
  });

  routes.on('GET', ['/statistics', '/en/statistics', '/zh/statistics'], async (c) => {
    const user = await currentUser(c, context);
    if (!user) return show(c, signedOutStatisticsPage);
    // Home counts the words of the current list alone.
    const listId = await currentListId(context, user.id, await studiedLists(context, user.id));
    const [dashboard, statistics] = await Promise.all([
      readDashboard(c, context, user.id, listId ?? undefined),
      readStatistics(context, user.id),
    ]);
    const page = statisticsPage(user.name, { ...dashboard, ...statistics }, now(user.id));
    return show(c, page);
  });

  routes.on('GET', ['/messages/:id', '/en/messages/:id', '/zh/messages/:id'], async (c) => {
    const user = await currentUser(c, context);
    if (!user) return show(c, signedOutPage, 401);
    const message = await inbox.find(c.req.param('id'));
    return message ? show(c, messagePage(message, now(user.id).timeZone)) : missing(c);
  });

  routes.get('/site-fonts/:file', async (c, next) => {
    const file = PAGE_FONT_FILES.get(c.req.param('file').replace(/\.ttf$/, ''));
    if (!file) return next();
    return c.body(new Uint8Array(await readFile(file)), 200, {
      'Content-Type': 'font/ttf',
      'Cache-Control': 'public, max-age=86400',
    });
  });

  // Any other address is the app's own page, which must not appear inside itself.
  routes.get('*', (c, next) => (isInFrame(c) ? missing(c) : next()));
  return routes;
}
