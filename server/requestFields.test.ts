import { Hono } from 'hono';

import { countOf, readFields, textOf } from './requestFields';

test.each([
  ['2', 2],
  [2.9, 2],
  ['1000', 50],
  [Infinity, 50],
  ['0.5', 20],
  ['-3', 20],
  ['many', 20],
  [undefined, 20],
  // Such a record can't be made a number: to try throws.
  [{ toString: 1, valueOf: 1 }, 20],
])('as a limit of at most 50, %j is %i', (field, limit) => {
  expect(countOf(field, 20, 50)).toBe(limit);
});

test('whatever a text holds can stand in an address', () => {
  expect(encodeURIComponent(textOf(' \ud800 '))).toBe('%EF%BF%BD');
  expect(textOf(['text'])).toBe('');
});

test.each([
  [90, 200],
  [10_000, 400],
])('what a request sends in %i lists can be written again, or gets a %i', async (levels, status) => {
  const app = new Hono().post('/', async (c) => c.json(await readFields(c)));
  app.onError((error, c) => c.text('', error instanceof SyntaxError ? 400 : 500));
  const body = `{"a":${'['.repeat(levels)}${']'.repeat(levels)}}`;
  expect((await app.request('/', { method: 'POST', body })).status).toBe(status);
});
