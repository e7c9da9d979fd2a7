import { normalizeBilingual } from './message';
import {
  MessageBodySchema,
  safeParseMessageBody,
  SendTargetSchema,
  toMessageListItem,
} from './messageFormat';
import { formatRelativeTime } from './relativeTime';

test.each([
  ['/campaign/v3-beta', true],
  ['#part', true],
  [' HTTPS://site.example ', true],
  ['ht\ntp://site.example', true],
  ['java\nscript:alert(1)', false],
  [' java script:alert(1)', false],
  ['campaign/v3-beta', false],
  ['  ', false],
])('the link %j is safe: %s', (url, safe) => {
  const label = { zh: '看', en: 'See' };
  const result = MessageBodySchema.safeParse({ version: 1, cta: { label, url } });
  expect(result.success).toBe(safe);
  if (!safe) expect(result.error?.issues[0].message).toBe('unsafe URL scheme');
});

test.each([
  [{ kind: 'broadcast' }, true],
  [{ kind: 'broadcast', userIds: ['a'] }, false],
  [{ kind: 'users', emails: [' a@b.example '] }, true],
  [{ kind: 'users', userIds: [], emails: [], phones: [] }, false],
  [{ kind: 'users', userIds: ['  '] }, false],
])('%j is a target: %s', (target, valid) => {
  expect(SendTargetSchema.safeParse(target).success).toBe(valid);
});

test('a stored message becomes a row of the list; a broken body costs only what it held', () => {
  const stored = {
    id: 'm',
    type: 'promo' as const,
    title: { zh: '', en: 'Hello' },
    body: { version: 1, summary: { zh: '短', en: '' }, detailUrl: '/help', draft: true },
    read: false,
    createdAt: new Date('2026-01-01T00:00:00Z'),
  };
  const row = {
    id: 'm',
    type: 'promo',
    title: { zh: 'Hello', en: 'Hello' },
    read: false,
    createdAt: '2026-01-01T00:00:00.000Z',
    expiresAt: null,
  };
  expect(toMessageListItem(stored)).toEqual({ ...row, summary: { zh: '短', en: '短' }, detailUrl: '/help' });
  expect(toMessageListItem({ ...stored, body: { version: 2, detailUrl: '/help' } })).toEqual(row);
  expect(safeParseMessageBody(stored.body)).not.toHaveProperty('draft');
  expect(normalizeBilingual('Hello')).toEqual({ zh: '', en: '' });
});

const MINUTE = 60_000;
test.each([
  [59_000, 'just now', '刚刚'],
  [-MINUTE, 'just now', '刚刚'],
  [61_000, '1 minute ago', '1 分钟前'],
  [120 * MINUTE, '2 hours ago', '2 小时前'],
  [6 * 24 * 60 * MINUTE, '6 days ago', '6 天前'],
  [7 * 24 * 60 * MINUTE, '2024-03-05', '2024-03-05'],
])('%i ms ago reads "%s"', (age, en, zh) => {
  const now = new Date(2024, 2, 12, 12);
  const date = new Date(now.getTime() - age);
  expect([formatRelativeTime(date, 'en', now), formatRelativeTime(date.toISOString(), 'zh', now)]).toEqual([
    en,
    zh,
  ]);
});

test('a date that cannot be read is just now', () =>
  expect(formatRelativeTime('soon', 'en')).toBe('just now'));
