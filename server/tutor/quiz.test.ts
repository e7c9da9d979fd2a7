import { answerByRules } from './answerByRules';
import { hear } from './hear';
import { judgeMeaning } from './quizAnswer';
import { asksForQuiz } from './quizRequest';
import type { GlossLanguage, SaidText, TutorPlace, TutorReply } from './types';
import { linesOfWords } from './wordsToAsk';

const DUE = ['แมว', 'กิน', 'ข้าวผัด', 'สวย', 'ขอบคุณ', 'ไป'];

/** Tiko's replies to somebody for whom these words are due. */
function talk(locale: GlossLanguage, typed: string[], due = DUE, latest: string[] = []): TutorReply[] {
  let place: TutorPlace | null = null;
  const texts: SaidText[] = [];
  return typed.map((text) => {
    texts.push({ role: 'user', text });
    const wordsToAsk = { due: linesOfWords(due), latest: linesOfWords(latest) };
    const reply = answerByRules({ locale, style: 'teaching', texts, place, learnedWords: due, wordsToAsk });
    place = reply.place;
    texts.push({ role: 'assistant', text: reply.text });
    return reply;
  });
}

test.each([
  [
    true,
    "Quiz me on my words|quizz me!|can you test my vocabulary?|ask me some words|let's do a quiz|review my words|which words are due?|test me on what I learned|see if I still remember my words|I want to be tested|vocab quiz",
  ],
  [
    true,
    '考考我|測驗我的單字|考我几个词|来个小测验|出几道题|幫我複習單字|抽考我|我想复习|背单词|問我幾個學過的字|測驗我|我想練習單字|隨堂測驗',
  ],
  [
    false,
    'what does quiz mean?|how do I say test in Thai?|I have a vocab test tomorrow|covid test|test|teach me some words|ask for the bill|can I ask you some words|practice ordering food|check my sentence: ผมชอบแมว',
  ],
  [
    false,
    '考试怎么说|测验是什么意思|我明天要考试|教我几个单词|请问这个字怎么念|问你一个单词|考虑一下|参考一下|来一份炒饭',
  ],
])('who wants a quiz: %s', (isAsked, texts) => {
  expect(texts.split('|').filter((text) => asksForQuiz(hear(text)) !== isAsked)).toEqual([]);
});

test.each([
  ['กิน', 'right', 'to eat|eating|it means eat?|I eat|吃|吃饭'],
  ['ดื่ม', 'right', 'drnik|to drnik'],
  ['กิน', 'wrong', 'drink|food|睡'],
  ['แมว', 'right', 'Cats!|a kitty|cat or kitten|貓|应该是猫吧'],
  ['แมว', 'wrong', 'dog|car|no cat|狗'],
  ['ข้าวผัด', 'right', 'frid rice|炒飯'],
  ['ข้าวผัด', 'near', 'rice|饭'],
  ['ร้อน', 'right', 'hot|热的'],
  ['ดี', 'right', 'good|好的'],
  ['ร้อน', 'wrong', 'spicy|辣'],
  ['แท็กซี่', 'right', 'cab|計程車|出租车'],
  ['ผม', 'right', 'me|hair|头发'],
  ['ยาย', 'wrong', '奶奶'],
  ['ไป', 'wrong', 'come|来'],
  ['ไม่', 'right', 'no|it means not|不|沒'],
  ['ไม่', 'wrong', 'no idea|not sure|不知道|不会|没学过'],
])('%s: %s is "%s"', (thai, verdict, texts) => {
  const [line] = linesOfWords([thai]);
  expect(texts.split('|').filter((text) => judgeMeaning(hear(text), line) !== verdict)).toEqual([]);
});

test('three words, each judged, with no card that tells the next; then others', () => {
  const replies = talk('en', ['quiz me', 'cat', 'dog', "I don't know", 'yes', 'lovely']);
  const expected = [
    /due for you.*แมว\nmɛɛo$/s,
    /^Right!\nแมว: mɛɛo = cat.*กิน\ngin$/s,
    /"dog" would be หมา.*กิน: gin = to eat.*ข้าวผัด\nkâao-pàt$/s,
    /ข้าวผัด: kâao-pàt = fried rice\n\nThat makes 1 of 3/,
    /สวย\nsǔai$/,
    /สวย: sǔai = beautiful/,
  ];
  expected.forEach((text, index) => expect(replies[index].text).toMatch(text));
  for (const { translations, words, example, practicePrompt } of replies.slice(0, 3)) {
    expect(translations.at(-1)!.translation).toBe('');
    expect({ words, example, practicePrompt }).toEqual({ words: [], example: null, practicePrompt: null });
  }
});

test.each<[string, GlossLanguage, string[], RegExp]>([
  [
    'a question in the middle',
    'en',
    ['quiz me', 'how do you say dog'],
    /หมา\nmǎa.*Back to our quiz.*แมว\nmɛɛo$/s,
  ],
  ['thanks, which is no answer here', 'zh', ['考考我', '謝謝'], /不客气.*แมว\nmɛɛo$/s],
  [
    'thanks, which is one here',
    'en',
    ['quiz me', 'cat', 'eat', 'x', 'one more round', 'nice', 'thanks'],
    /remembered!\nขอบคุณ/,
  ],
  ['the word read aloud', 'en', ['quiz me', 'maeo'], /how it sounds.*แมว\nmɛɛo$/s],
  ['enough', 'zh', ['考考我', '不想考了'], /先考到这里/],
  ['a rest', 'zh', ['考考我', '我想休息一下'], /先考到这里/],
  ['goodbye', 'zh', ['考考我', '掰掰'], /แล้วเจอกัน/],
  ['a word that was forgotten', 'zh', ['考考我', '忘記了'], /^没关系.*แมว: mɛɛo = 猫/s],
  ['another topic', 'en', ['quiz me', 'Teach me to take a taxi in Thai'], /ไปไหนครับ/],
])('%s', (_, locale, typed, expected) => {
  expect(talk(locale, typed).at(-1)!.text).toMatch(expected);
});

test('with nothing due, Tiko asks what was learned last, and with nothing learned it says where to begin', () => {
  expect(talk('en', ['quiz me'], [], ['แมว'])[0].text).toMatch(/^No word is due today.*แมว\nmɛɛo$/s);
  expect(talk('en', ['quiz me'], [])[0].text).toMatch(/^You haven't learned any words yet.*สวัสดี/s);
});
