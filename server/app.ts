import { Hono } from 'hono';
import { contextStorage } from 'hono/context-storage';
import { cors } from 'hono/cors';
import { HTTPException } from 'hono/http-exception';

import en from '../src/locales/en/common';
import zh from '../src/locales/zh/common';
import { accountRoutes } from './accounts/accountRoutes';
import { openAuth } from './accounts/auth';
import { chinaRoutes } from './accounts/china/chinaRoutes';
import { scriptMediaRoutes } from './basics/scriptMedia';
import { limitBody } from './bodySize';
import { captureRoutes } from './capture/captureRoutes';
import type { ServerConfig } from './config';
import { pictureRoutes } from './content/pictures';
import type { ServerContext } from './context';
import { courseRoutes } from './course/courseRoutes';
import { openDatabase } from './database';
import { devRoutes } from './dev/devRoutes';
import { dictionaryRoutes } from './dictionary/dictionaryRoutes';
import { loadWrittenEntries } from './dictionary/writtenEntries';
import { gameRoutes } from './games/gameRoutes';
import { homeRoutes } from './home/homeRoutes';
import { leaderboardRoutes } from './leaderboard/leaderboardRoutes';
import { lessonRoutes } from './lesson/lessonRoutes';
import { listeningRoutes } from './listening/listeningRoutes';
import { messageRoutes } from './messages/messageRoutes';
import { pageRoutes } from './pages/pageRoutes';
import { openPrivateFiles, privateFileRoutes } from './privateFiles';
import { problem } from './problem';
import { pronunciationRoutes } from './pronunciations/pronunciationRoutes';
import { INCOMPLETE, refusal, textFor } from './refusal';
import { announcementRoutes } from './shell/announcementRoutes';
import { shellRoutes } from './shell/shellRoutes';
import { requireSignature } from './signature';
import { speechRoutes } from './speech/speechRoutes';
import { isDiskFull } from './startProblem';
import { StorageFull } from './storageLimit';
import { studyRoutes } from './study/studyRoutes';
import { injectFaults, testControlRoutes } from './testControls';
import { textReaderRoutes } from './textReader/textReaderRoutes';
import { trainingRoutes } from './training/trainingRoutes';
import { tutorRoutes } from './tutor/tutorRoutes';
import { userRoutes } from './user/userRoutes';
import { builtWebApp, bundledWebApp } from './webApp/webApp';
import { wordListRoutes } from './wordLists/wordListRoutes';

export async function createApp(config: ServerConfig): Promise<Hono> {
  const database = await openDatabase(config.dataDir);
  const auth = await openAuth(config, database);
  await loadWrittenEntries(database);
  const files = await openPrivateFiles(database.client);
  const context: ServerContext = { config, database, files, auth };
  const app = new Hono();

  app.onError((error, c) => {
    if (error instanceof HTTPException) {
      return error.res ?? problem(c, error.status, { title: error.message });
    }
    if (error instanceof SyntaxError) return problem(c, 400, { title: textFor(c, INCOMPLETE) });
    if (error instanceof URIError) return problem(c, 400, { title: 'The address is not valid' });
    if (error instanceof StorageFull) {
      return refusal(c, 413, [en.storageFull, zh.storageFull], 'STORAGE_FULL').getResponse();
    }
    if (isDiskFull(error)) {
      console.error('The disk is full: until it has room again, nothing can be saved.');
      const full = ['The server’s disk is full. This wasn’t saved.', '服务器磁盘已满，未能保存'] as const;
      return refusal(c, 507, full).getResponse();
    }
    console.error(c.req.method, c.req.path, error);
    const title = textFor(c, ['Something went wrong on the server', '服务器出错了，请稍后重试']);
    return problem(c, 500, { title });
  });
  app.use(contextStorage()); // for `whoAsks`
  const allowOtherOrigins = cors({
    origin: (origin) => (config.allowedOrigins.includes(origin) ? origin : null),
    exposeHeaders: ['cf-ray', 'X-Conversation-Id'],
    credentials: true,
  });
  app.use('/api/*', allowOtherOrigins);
  app.use('/announcements/*', allowOtherOrigins);
  app.use('/api/*', limitBody);
  if (config.testControls) {
    app.route('/', testControlRoutes(context));
    app.use('*', injectFaults);
  }
  app.use('/api/*', requireSignature(context));

  app.get('/api/health', (c) => c.json({ ok: true }));
  app.route('/', chinaRoutes(context));
  app.route('/', accountRoutes(context));
  app.route('/', userRoutes(context));
  app.route('/', speechRoutes(context));
  app.route('/', devRoutes(context));
  app.route('/', pictureRoutes());
  app.route('/', scriptMediaRoutes());
  app.route('/', shellRoutes(context));
  app.route('/', homeRoutes(context));
  app.route('/', messageRoutes(context));
  app.route('/', dictionaryRoutes(context));
  app.route('/', wordListRoutes(context));
  app.route('/', studyRoutes(context));
  app.route('/', pronunciationRoutes(context));
  app.route('/', courseRoutes(context));
  app.route('/', lessonRoutes(context));
  app.route('/', listeningRoutes(context));
  app.route('/', gameRoutes(context));
  app.route('/', leaderboardRoutes(context));
  app.route('/', trainingRoutes(context));
  app.route('/', captureRoutes(context));
  app.route('/', tutorRoutes(context));
  app.all('/api/*', (c) => problem(c, 404, { title: 'Not found' }));
  app.route('/', privateFileRoutes(files));
  app.route('/', announcementRoutes());
  app.route('/', textReaderRoutes());
  app.route('/', pageRoutes(context));
  app.route('/', config.bundler ? bundledWebApp(config, config.bundler) : builtWebApp(config));
  return app;
}
