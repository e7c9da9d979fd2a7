import { isThaiPoliteParticleOnly, normalizeAssistantThaiText } from './assistantText';

test.each([
  ['好的 ครับ', '好的'],
  ['OK ค่ะ!', 'OK!'],
  ['好的ครับ。谢谢ค่ะ！', '好的。谢谢！'],
  ['谢谢 ครับ 再见', '谢谢 再见'],
  ['Hello ครับ, สวัสดีค่ะ', 'Hello, สวัสดีค่ะ'],
  ['Well done นะคะ\nNext one', 'Well done\nNext one'],
  ['“สวัสดี”', 'สวัสดี'],
  ['”ขอบคุณ“', 'ขอบคุณ'],
  ['你可以说“สวัสดี ครับ”。', '你可以说สวัสดี ครับ。'],
])('"%s" is tidied', (text, expected) => {
  expect(normalizeAssistantThaiText(text)).toBe(expected);
});

test.each([
  'สวัสดีครับ',
  'ครับ',
  '123 ครับ',
  '“สวัสดี!”',
  'Say “hello”.',
  // What is said about the words themselves would lose them.
  'Men say ครับ and women say ค่ะ',
  'Put ครับ at the end.',
  'ครับ (kráp) is for men.',
])('"%s" stays', (text) => {
  expect(normalizeAssistantThaiText(text)).toBe(text);
});

test.each([
  ['ครับ', true],
  [' ครับ', false],
  ['ครับๆ', false],
])('"%s" is nothing but a polite ending: %s', (text, expected) => {
  expect(isThaiPoliteParticleOnly(text)).toBe(expected);
});
