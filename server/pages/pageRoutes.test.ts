import type { ServerContext } from '../context';
import { finishUnits } from '../course/progress';
import { learnWords } from '../learning/learnedWords';
import { openTestLearners } from '../learning/testLearners';
import { pageRoutes } from './pageRoutes';

function openSite(appRegion: string, user: object | null = null) {
  const documents = { update: async () => '2027-01-01T00:00:00.000Z', read: async () => null };
  const site = pageRoutes({
    config: { appRegion },
    database: { documents },
    auth: { api: { getSession: async () => user && { user } } },
  } as unknown as ServerContext);
  return async (path: string, headers?: Record<string, string>) => {
    const reply = await site.request(path, { headers });
    return { status: reply.status, html: await reply.text() };
  };
}

const IN_FRAME = { 'Sec-Fetch-Dest': 'iframe' };
const IN_PHONE_APP = { 'User-Agent': 'Mozilla/5.0 VelmarionApp/1.0.0' };

test.each([
  ['global', '/help', undefined, 'en'],
  ['global', '/zh/help', undefined, 'zh'],
  ['global', '/zh/help', { 'Accept-Language': 'zh-TW,zh;q=0.9' }, 'zh-Hant'],
  ['cn', '/help', undefined, 'zh'],
  ['cn', '/en/help', undefined, 'en'],
  ['cn', '/help', IN_FRAME, 'en'],
  ['cn', '/help?embed=app', undefined, 'en'],
  ['cn', '/help', IN_PHONE_APP, 'en'],
])('%s edition, %s with %j: in %s', async (region, path, headers, language) => {
  const { html } = await openSite(region)(path, headers);
  expect(html).toContain(`<html lang="${language}">`);
});

test('links keep the language that the page was asked for in', async () => {
  expect((await openSite('global')('/zh/grammar')).html).toContain('href="/zh/grammar/vowels"');
  expect((await openSite('cn')('/zh/grammar', IN_FRAME)).html).toContain('href="/zh/grammar/vowels"');
  expect((await openSite('cn')('/grammar')).html).toContain('href="/grammar/vowels"');
});

test('the app never appears inside itself', async () => {
  const open = openSite('global');
  expect((await open('/study', IN_FRAME)).html).toContain('There is nothing at this address');
  expect((await open('/study?embed=app')).status).toBe(404);
  expect((await open('/study')).html).not.toContain('<html'); // left to the app's own page
});

test('a message shows only to somebody signed in', async () => {
  expect((await openSite('global')('/messages/welcome')).status).toBe(401);
  const open = openSite('global', { id: 'ann' });
  expect((await open('/zh/messages/welcome')).html).toContain('href="/zh/grammar/rules"');
  expect((await open('/messages/unknown')).status).toBe(404);
});

test('after a lesson there are the texts of its unit to read', async () => {
  const open = openSite('global');
  const unit = await open('/reading?from=course&unitId=LEVEL_1_UNIT_2');
  expect(unit.html).toContain('สวัสดีครับ ผมชื่อไก่');
  expect((await open('/zh/reading?unitId=LEVEL_4_UNIT_8')).html).toContain('data-text="สั่งต้มยำกุ้งกันไหม"');
  expect((await open('/reading?unitId=%3Cb%3E')).html).toContain('A few sentences for today');
});

test('who has begun units reads their texts, the latest first', async () => {
  const learners = await openTestLearners();
  const learner = learners.newLearner();
  await finishUnits(learners.context, learner.id, ['LEVEL_1_UNIT_1', 'LEVEL_1_UNIT_2'], 1);
  const site = pageRoutes(learners.context);
  const html = async (path: string) => (await site.request(path, { headers: { user: learner.id } })).text();
  const reading = await html('/reading');
  expect(reading.match(/<summary>/g)).toHaveLength(2);
  expect(reading.indexOf('สวัสดีครับ ผมชื่อไก่')).toBeLessThan(reading.lastIndexOf('<summary>'));
  learners.close();
});

test('statistics count all learned words, whichever list is the current one', async () => {
  const learners = await openTestLearners();
  const learner = learners.newLearner();
  for (const listId of ['official-food', 'official-verbs']) {
    await learner('POST', '/api/word-lists/public', { listId });
  }
  await learnWords(learners.context, learner.id, ['w-nam', 'w-gin']);
  const site = pageRoutes(learners.context);
  const words = async () => {
    const reply = await site.request('/zh/statistics', { headers: { user: learner.id } });
    return /已学<\/dt>\s*<dd>(\d+)/.exec(await reply.text())?.[1];
  };
  expect(await words()).toBe('2');
  await learner('PUT', '/api/study/current-word-list', { wordListId: 'official-food' });
  expect(await words()).toBe('2');
  learners.close();
});
