import { asksInThai } from './spokenWords';

test.each([
  ['ไปไหนครับ', true],
  ['คุณคิดว่าเขาจะมาไหม', true],
  ['เก็บไว้ที่ไหน', true],
  ['จริงเหรอ ไม่รู้เลย', false],
  ['หิวไหม ก็ไม่เชิง', false],
  ['ไม่มีอะไร', false],
  ['อะไรก็ได้', false],
  // Letters of question words in others: "about", "burnt"
  ['หนังเรื่องนี้เกี่ยวกับแม่', false],
  ['ข้าวไหม้แล้ว', false],
])('%s asks: %s', (thai, asks) => {
  expect(asksInThai(thai)).toBe(asks);
});
