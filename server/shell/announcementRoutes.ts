import { Hono } from 'hono';

import { ANNOUNCEMENTS } from '../content/announcements';

/** The files of the web site that the app reads announcements from. */
export function announcementRoutes(): Hono {
  const routes = new Hono();
  for (const language of ['en', 'zh'] as const) {
    routes.get(`/announcements/${language}.json`, (c) => {
      const build = Number(c.req.query('build')) || 0;
      const announcements = ANNOUNCEMENTS.filter(({ minBuildNumber = 0 }) => build >= minBuildNumber);
      return c.json({
        announcements: announcements.map(({ title, content, cta, ...entry }) => ({
          ...entry,
          title: title[language],
          content: content[language],
          cta: cta && { text: cta.text[language], href: cta.href },
        })),
      });
    });
  }
  return routes;
}
