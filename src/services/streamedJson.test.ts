import { useLocaleStore } from '@/locales/localeStore';

import { readIncompleteJson, readStreamedJson } from './streamedJson';

jest.mock('@/locales/hant/loader', () => ({
  loadHant: async () => {},
  toHant: (text: string) => text.replaceAll('动词', '動詞'),
}));

/** One chunk for every few bytes, so that characters are cut in two. */
function streamed(text: string, chunkBytes: number): Response {
  const bytes = new TextEncoder().encode(text);
  let at = 0;
  const read = async () => {
    const value = bytes.subarray(at, (at += chunkBytes));
    return value.length > 0 ? { done: false, value } : { done: true, value: undefined };
  };
  return { body: { getReader: () => ({ read }) } } as unknown as Response;
}

afterEach(() => useLocaleStore.setState({ locale: 'en', script: 'Hans' }));

test('the value grows with every chunk, and no character is lost between two', async () => {
  const shown: object[] = [];
  const text = '{"word":"กิน","list":["ข้าว"]}';
  await expect(readStreamedJson(streamed(text, 4), (value) => shown.push(value))).resolves.toBe(text);
  expect(JSON.stringify(shown)).not.toContain('\ufffd');
  expect(shown).toContainEqual({ word: 'กิน' });
  expect(shown.at(-1)).toEqual(JSON.parse(text));
});

test('Traditional readers get Traditional script', async () => {
  useLocaleStore.setState({ locale: 'zh', script: 'Hant' });
  const show = jest.fn();
  await expect(readStreamedJson(streamed('{"a":"动词"}', 5), show)).resolves.toBe('{"a":"動詞"}');
  expect(show).toHaveBeenLastCalledWith({ a: '動詞' });
});

test.each([
  ['', null],
  ['"text"', null],
  ['not json', null],
  ['null', null],
  ['[1', [1]],
  ['{"a":{"b":"c', { a: { b: 'c' } }],
])('%j begins %j', (text, value) => {
  expect(readIncompleteJson(text)).toEqual(value);
});
