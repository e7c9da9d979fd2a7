import { buildTutorWordPrompt, tutorInitialPrompt } from './tutorPrompt';

test.each([
  [{ conversationId: 'c', word: 'น้ำ' }, null],
  [{ ask: 'What is น้ำ?', word: 'น้ำ' }, ['draft', 'ask:What is น้ำ?']],
  [{ word: '', thai: 'น้ำ' }, null],
  [{ thai: ['น้ำ', 'ชา'] }, ['send', 'en:น้ำ']],
  [{}, null],
])('an address with %j begins with %j', (params, expected) => {
  const prompt = tutorInitialPrompt(params, 'en');
  expect(prompt && [prompt.mode, prompt.key]).toEqual(expected);
});

test('the first message names what is known of the word', () => {
  const word = { thai: ' น้ำ ', translation: '', ipa: 'náam' };
  expect(buildTutorWordPrompt(word, 'en')).toBe(
    'I want to learn the Thai word น้ำ. Pronunciation: náam. Start directly with this word; do not ask which word I mean.',
  );
  expect(buildTutorWordPrompt({ thai: 'น้ำ', translation: '水' }, 'zh')).toBe(
    '我想学习泰语单词 น้ำ。已知释义：水。请直接从这个词开始，不要问我要学哪个词。',
  );
});
