import { sayMeaning } from './sayMeaning';

test('what looks like markup in a text changes no later one', async () => {
  const before = await sayMeaning('to eat rice', 'en');
  await sayMeaning('<speed level="500">to eat', 'en');
  expect((await sayMeaning('to eat rice', 'en')).length).toBe(before.length);
});

test.each(['GPS 导航', '嗯', '…', 'ครับ 是礼貌的结尾'])('%j becomes a playable file', async (text) => {
  expect((await sayMeaning(text, 'zh')).length).toBeGreaterThanOrEqual(2000);
});
