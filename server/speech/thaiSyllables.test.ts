import { taughtWords, words } from '../content/wordBank';
import { parseReading } from './reading';
import { readWord, splitByRule, splitSyllables } from './thaiSyllables';

test.each([
  ['ถนน', 'ถ|นน', 'tà-nǒn'], // the first letter lends its class
  ['พยายาม', 'พ|ยา|ยาม', 'pá-yaa-yaam'],
  ['จันทร์', 'จันทร์', 'jan'],
  ['ทรัพย์', 'ทรัพย์', 'sáp'],
  ['อังกฤษ', 'อัง|กฤษ', 'ang-grìt'],
  ['ไม้เอก', 'ไม้|เอก', 'máai-èek'], // a mark never begins a syllable
  ['เอียะ', 'เอียะ', 'ìa'],
  ['ข', 'ข', 'kɔ̌ɔ'],
  // Names, of words that the bank has and of others.
  ['นครปฐม', 'น|คร|ป|ฐม', 'ná-kɔɔn-bpà-tǒm'],
  ['ราชบุรี', 'รา|ช|บุ|รี', 'râat-chá-bù-rii'],
  ['เฉลิม', 'เฉ|ลิม', 'chà-lə̌əm'],
  ['แซนด์วิช', 'แซนด์|วิช', 'sɛɛn-wít'],
])('%s is cut and read by rule', (word, cut, reading) => {
  const syllables = splitByRule(word) ?? [];
  expect(syllables.map((syllable) => syllable.thai).join('|')).toBe(cut);
  expect(readWord(syllables)).toBe(reading);
});

test('the rules read nine of ten taught words as the bank does, and the bank decides where they differ', () => {
  const agreed = taughtWords.filter((word) => readWord(splitByRule(word.thai) ?? []) === word.ipa);
  expect(agreed.length / taughtWords.length).toBeGreaterThan(0.9);
  for (const word of words) expect(readWord(splitSyllables(word.thai)!)).toBe(word.ipa);
});

test('what makes no syllable is refused', () => {
  expect(splitByRule('ะะ')).toBeNull();
});

test('every reading of the bank can be spoken, and no two share a sound', () => {
  const readingBySound = new Map<string, string>();
  for (const { ipa } of words.flatMap((word) => word.syllables)) {
    const sound = JSON.stringify(parseReading(ipa));
    expect(sound).not.toBe('null');
    expect(readingBySound.get(sound) ?? ipa).toBe(ipa);
    readingBySound.set(sound, ipa);
  }
});
