import { contractViolation, i18nPick, isTargetLeakingAnswer, requireEntity } from './contract';
import type { I18nTextV3 } from './types';

const text = { zh: '来', en: 'to come' } as I18nTextV3;

test('what breaks the rules of the content fails with its whereabouts', () => {
  expect(() => contractViolation('缺词')).toThrow(
    'course-v3 契约违规: 缺词（数据未过 validate-v3-spec 校验？）',
  );
  expect(() => requireEntity(null, '缺词', { slug: 'w-ma' })).toThrow('缺词 {"slug":"w-ma"}（');
  expect(() => i18nPick(text, 'ja')).toThrow('{"locale":"ja","keys":["zh","en"]}');
  expect([requireEntity(0, ''), requireEntity('', '')]).toEqual([0, '']);
  expect([i18nPick(text, 'en'), i18nPick('มา', 'ja'), i18nPick(null, 'en')]).toEqual(['to come', 'มา', '']);
});

const right = (option: object) => [{ id: 'a', isCorrect: true, ...option }];
test.each([
  ['the word itself is the answer', 'concept_choice', 'Which word?', right({ slug: 'w-ma' }), true],
  ['its Thai is the answer', 'concept_choice', 'Which word?', right({ thai: 'มา', text }), true],
  ['its Thai stands as a text', 'concept_choice', 'Which word?', right({ text: { en: 'มา' } }), true],
  ['the question names the word', 'concept_choice', 'What is มา?', right({ slug: 'w-ma' }), false],
  ['another word is the answer', 'concept_choice', 'Which word?', right({ slug: 'w-pai' }), false],
  ['other questions show it on purpose', 'meaning_to_thai', 'Which word?', right({ slug: 'w-ma' }), false],
])('does a question give its answer away: %s', (_, questionType, en, options, leaks) => {
  const question = { questionType, questionText: { en }, options, targetSlug: 'w-ma', targetThai: 'มา' };
  expect(isTargetLeakingAnswer(question)).toBe(leaks);
});
