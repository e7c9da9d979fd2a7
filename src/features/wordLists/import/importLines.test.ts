import {
  buildOverridePayload,
  chunkImportText,
  countMeaningfulLines,
  dropImportLines,
  effectiveTranslation,
  hasUserDefinition,
  nextOverrideTexts,
  parseImportLine,
  planImportBatches,
} from './importLines';

const translated = (thai: string, text: string, lang = 'en') => ({
  kind: 'word',
  thai,
  lineTranslation: { text, lang },
});

test.each([
  ['  ', { kind: 'skip' }],
  ['#กิน', { kind: 'skip' }],
  ['// note', { kind: 'skip' }],
  ['สวัสดี\r', { kind: 'word', thai: 'สวัสดี' }],
  ['เด็กๆ', { kind: 'word', thai: 'เด็กๆ' }],
  ['๑๒๓', { kind: 'word', thai: '๑๒๓' }],
  ['กิน,,,', { kind: 'word', thai: 'กิน' }],
  ['ขอบคุณ\tthank you', translated('ขอบคุณ', 'thank you')],
  ['\u200Bชา\u200B tea', translated('ชา', 'tea')],
  ['กิน：吃', translated('กิน', '吃', 'zh')],
  ['ไป - go / 去', translated('ไป', 'go / 去', 'zh')],
  ['กิน # note', translated('กิน', '# note')],
])('the line "%s" is read', (line, parsed) => {
  expect(parseImportLine(line)).toEqual(parsed);
});

test.each([
  ['hello', '第 1 个字符 "h" 不合法'],
  ['กิน123', '第 4 个字符 "1" 不合法'],
  ['ฯลฯ', '第 1 个字符 "ฯ" 不合法'],
  ['😀', '第 1 个字符 "😀" 不合法'],
  ['กิน ข้าว', '译文不能包含泰文（"ข"）'],
])('the line "%s" is refused', (line, reason) => {
  expect(parseImportLine(line)).toEqual({ kind: 'error', line, error: expect.stringContaining(reason) });
});

test('only lines with words are counted and sent', () => {
  const text = 'กิน\n\n# drinks\n น้ำ \nนม';
  expect(countMeaningfulLines(text)).toBe(3);
  expect(chunkImportText(text, 2)).toEqual(['กิน\nน้ำ', 'นม']);
  expect(chunkImportText('\n#', 2)).toEqual([]);
  expect(dropImportLines(text, [2, 4])).toBe('กิน\n# drinks\nนม');
  expect(() => chunkImportText(text, 0)).toThrow('chunkSize must be positive, got 0');
});

test('a translation is edited, cleared and put back', () => {
  const word = { thai: 'กิน', lineTranslation: 'have a bite', primaryTranslation: 'to eat' };
  const cleared = nextOverrideTexts({}, word, '');
  expect(effectiveTranslation(word, cleared)).toBe('');
  expect(hasUserDefinition(word, cleared)).toBe(false);
  expect(nextOverrideTexts(cleared, word, 'have a bite')).toEqual({});
  expect(buildOverridePayload({ ...cleared, น้ำ: ' agua ' }, 'en')).toEqual({
    translationOverrides: { น้ำ: { en: 'agua' } },
    suppressLineTranslations: ['กิน'],
  });
});

test.each([
  ['the first translation counts', ['กิน x', 'กิน y'], {}, [], [undefined, ['กิน']]],
  ['a later one counts when the first line has none', ['กิน', 'กิน y'], {}, [], [undefined, undefined]],
  ['an edit goes before all lines', ['กิน', 'กิน y'], { กิน: { en: 'z' } }, [], [undefined, ['กิน']]],
  ['a cleared one is suppressed everywhere', ['กิน x', 'กิน y'], {}, ['กิน'], [['กิน'], ['กิน']]],
])('%s', (_, texts, overrides, cleared, suppressed) => {
  const batches = planImportBatches(texts, { ...overrides, หมู: { en: 'pig' } }, cleared);
  expect(batches.map((batch) => batch.suppressLineTranslations)).toEqual(suppressed);
  expect(batches[0].translationOverrides ?? {}).toEqual(overrides);
  expect(batches[1]).not.toHaveProperty('translationOverrides');
});
