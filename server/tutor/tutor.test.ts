import { removeThaiParticlesFromNonThaiText } from '../../src/features/tutor/messages/assistantText';
import { findWord } from '../content/wordBank';
import { answerByRules } from './answerByRules';
import { hear } from './hear';
import { matchAnswer } from './matchAnswer';
import { messageParts } from './messageParts';
import { asSaidBy } from './politeness';
import { REMARKS } from './remarks';
import { scenes } from './scenes';
import type { GlossLanguage, SaidText, TutorPlace, TutorReply, TutorStyle } from './types';
import { wordGroups } from './wordGroups';

/** Tiko's replies to what a learner types one after the other. */
function talk(locale: GlossLanguage, typed: string[], style: TutorStyle = 'free'): TutorReply[] {
  let place: TutorPlace | null = null;
  let texts: SaidText[] = [];
  return typed.map((text) => {
    texts = [...texts, { role: 'user' as const, text }].slice(-20);
    const reply = answerByRules({ locale, style, texts, place, learnedWords: [] });
    place = reply.place;
    texts.push({ role: 'assistant', text: reply.text });
    return reply;
  });
}

const CAFE = 'Roleplay ordering at a coffee shop';
const UNTIL_MORNING = ['hi', 'fine', 'Sam', 'no', 'for travel', 'dogs'];
const TAXI = 'Teach me to take a taxi in Thai';

test.each<[string, GlossLanguage, string[], string]>([
  ['an order in English is said in Thai', 'en', [CAFE, 'an iced coffee please'], 'ขอกาแฟเย็นแก้วหนึ่งครับ/ค่ะ'],
  ['a question is no order', 'en', [CAFE, 'hot', 'with milk', 'how much is the cake?'], 'เค้กเท่าไหร่'],
  ['a changed order', 'en', [CAFE, 'iced', 'less sweet', 'hot'], 'ขอกาแฟร้อน'],
  ['an order in the middle', 'zh', ['我想在咖啡店点单', '热的', '加奶', '帮我点一杯冰咖啡'], 'ขอกาแฟเย็น'],
  ['a short request in small talk', 'en', ['hi', 'hot coffee please'], 'ขอกาแฟร้อน'],
  ['a count and typing mistakes', 'en', ['hi', 'two beeers plese'], 'ขอเบียร์สองขวด'],
  ['a plain "no" is an answer', 'en', ['hi', 'fine', 'Sam', 'no'], 'ไม่เคย'],
  [
    'an answer in Thai is told as one',
    'en',
    ['hi', 'fine', 'Sam', 'เคยไปเชียงใหม่'],
    "You'll often hear it like this",
  ],
  ['an order and how one wants it', 'en', ['hi', 'papaya salad not spicy'], 'ขอส้มตำไม่เผ็ด'],
  ['what one drinks in the morning is no order', 'en', [...UNTIL_MORNING, 'orange juice'], 'ดื่มน้ำส้ม'],
  ['a request is no name', 'zh', ['你好', '很好', '三瓶冰水'], 'ขอน้ำเย็นสามขวด'],
  ['"no" to a thing that it names', 'en', [CAFE, 'water', 'no cake'], 'ไม่เอา'],
  ['an order opens its scene', 'en', ["I'd like an iced coffee"], 'หวานน้อยไหมคะ'],
  ['what one feels is no name', 'en', ['hi', 'fine', "I'm scared"], 'ชื่อ … '],
  ['names that are words, too', 'en', ['hi', 'fine', 'Bill'], 'ชื่อ Bill'],
  ['who has told a name isn’t asked for it', 'en', ['hi', 'pom chue tom'], 'เคยมาเมืองไทยไหมคะ'],
  ['the scene goes where the learner goes', 'zh', ['教我用泰语打车', '去酒店'], 'โรงแรมอยู่ที่ไหนครับ'],
  ['Thai in Latin letters', 'en', [TAXI, 'pai sanam bin krap'], 'ไปสนามบินครับ\n'],
  ['a place that nobody listed', 'en', [TAXI, 'to Ekkamai Soi 10'], 'ไป Ekkamai Soi 10 ครับ/ค่ะ'],
  ['"not quite" is a no', 'zh', ['推荐几样泰国小吃', '不太能吃辣'], 'กินเผ็ดไม่ได้'],
  ['a woman is spoken to as one', 'en', ['When to use ครับ vs ค่ะ', "I'm a woman", 'thanks', 'hi'], 'ชื่ออะไรคะ'],
  [
    'ชนะ ends like a polite word, but is none',
    'en',
    ['football', 'Leeds ka', 'home', 'go!', 'we won'],
    'ทีมเราชนะค่ะ',
  ],
  ['Traditional script', 'zh', ['我想模擬在咖啡店點單'], 'รับอะไรดีคะ'],
  ['an offer is taken up', 'en', ['something else', 'the second one'], 'ไปไหนครับ'],
  ['"I do not know" gets a line, not a no', 'en', [CAFE, "i don't know"], 'ขอกาแฟเย็น'],
  ['a sentence of the phrasebook', 'en', ['how do you say "What time is it?"'], 'ตอนนี้กี่โมง'],
  ['a simple sentence with a word in it', 'zh', ['我对虾过敏怎么说'], 'แพ้กุ้ง'],
  ["somebody's work", 'zh', ['我是护士怎么说'], 'เป็นพยาบาล'],
  ['who calls a seller 老闆 speaks of no job', 'zh', ['你好', '老闆，這個多少錢'], 'ชื่ออะไรคะ'],
  ['thanks to a colleague', 'zh', ['辛苦了'], 'เหนื่อยแย่เลย'],
  ['what is asked of a colleague', 'zh', ['麻烦你了'], 'รบกวนด้วยนะ'],
  ["a thing by Taiwan's name for it", 'zh', ['計程車怎麼說'], 'แท็กซี่'],
  ["the language by Taiwan's name for it", 'zh', ['謝謝的泰文怎麼說'], 'ขอบคุณ'],
  ['a cheer, not petrol', 'zh', ['加油用泰语怎么说'], 'สู้ๆ'],
  ['a thing and what it is counted by', 'en', ['which classifier do I use for books'], 'หนังสือสองเล่ม'],
  ['a sentence is no other one that sounds like it', 'en', ['ผมเหนื่อยมาก'], 'I am very tired'],
  ['who wants to eat needs no pharmacy', 'en', ['ฉันอยากกินข้าวผัด'], 'สบายดีไหม'],
  ['a name that nobody listed', 'en', ['ฉันชื่ออันนา'], 'My name is Anna'],
  ['what is too tight, though it looks like a polite ending', 'en', ['คับไป'], "It's too tight"],
  ['no other sentence for one that may be right', 'en', ['is this right: phom chob aharn thai'], 'judge'],
  ['what polite endings are for', 'en', ['why do people say ka'], 'whoever they talk to'],
  ["who asks for Tiko's name in Thai gets it", 'en', ['คุณชื่ออะไรคะ'], "I'm Tiko"],
  ['letters that are no mail', 'en', ['how many letters are there in thai'], '44 consonants'],
  ['a question, not the name for a name', 'en', ['what is your name in thai'], 'คุณชื่ออะไร'],
  ['a mistyped word', 'en', ['i went to the market yestrday'], 'เมื่อวาน'],
  ['a wish is no answer that has one of its words', 'zh', ['教我点菜', '少糖'], 'หวานน้อย'],
  ['what somebody wants to say', 'zh', ['我想说我饿了'], '「我饿了」'],
  ['the bill of a restaurant', 'en', ['how do I ask for the bill'], 'เช็กบิลด้วย'],
  ['a sentence about Thai', 'en', ['how do I say "I can\'t speak Thai"'], 'พูดไทยไม่ได้'],
  [
    'no invented Thai',
    'en',
    ['how do you say my hovercraft is full of eels'],
    "I don't want to teach you anything wrong",
  ],
  ['a right sentence in another order', 'en', ['is this right? ขอกาแฟเย็นหนึ่งแก้ว'], "that's right"],
  ['what only sounds like a sentence', 'en', ['is this right? ดำแมว'], "I can't judge that one"],
  ['how one is not', 'zh', ['我不饿怎么说'], 'ไม่หิว'],
  ['never the opposite', 'en', ["how do I say it's not expensive"], 'ไม่แพงครับ/ค่ะ'],
  ['a number', 'en', ['how do you say 250'], 'สองร้อยห้าสิบ'],
  ['a word as it sounds', 'en', ['what does aroi mean'], 'delicious'],
  [
    'the word of a dictionary entry',
    'en',
    ['I want to learn the Thai word ตลาด. Known meaning: market. Pronunciation: talaat.'],
    'ตลาด: dtà-làat = market',
  ],
  [
    'Thai text that was asked about',
    'zh',
    ['请帮我讲解泰语「กิน」：它的意思、发音和用法，并给一个例句。'],
    'กิน: gin = 吃',
  ],
  ['a beginner who wants to begin', 'en', ['hi', "I'm new, where do I start?"], 'สวัสดี'],
  ['a beginner who says what they lack', 'zh', ['你好', '我一点泰语都不会，怎么开始'], 'สวัสดี'],
  ['a traveller who wants a few phrases', 'zh', ['我想去泰国玩，教我几句有用的'], 'สวัสดี'],
  [
    'a name is heard in a longer sentence, and not asked for again',
    'zh',
    ['你好', '我叫小雨，我是成都人'],
    'เคยมา',
  ],
  ['what one likes is no reason to learn Thai', 'zh', ['你好', '我喜欢吃火锅'], 'ชอบกินหม้อไฟ'],
  ['a friendly question in friendly words', 'zh', ['你吃饭了吗'], 'กินข้าวหรือยังครับ/คะ'],
  ['nothing rude for a question', 'zh', ['你在哪儿怎么说'], '\nคุณอยู่ที่ไหน'],
  ['a sentence to translate', 'zh', ['帮我翻译：我想吃火锅'], 'อยากกินหม้อไฟ'],
  ['words that go together', 'zh', ['你好', '教我颜色'], 'แดง: dɛɛng = 红色的'],
  ['two words side by side', 'en', ['difference between มา and ไป?'], 'ไป: bpai = to go'],
  [
    'who asks about a word of men is none yet',
    'en',
    ['hi', 'sabai dee ka', 'what does khrap mean', 'good night'],
    'ฝันดีนะคะ',
  ],
  ['a line that was copied as it sounds', 'en', [CAFE, 'kɔ̌ɔ gaa-fɛɛ-yen gɛ̂ɛo nʉ̀ng kráp'], 'หวานน้อยไหมคะ'],
  ["how Tiko's own lines sound", 'en', ['hi'], 'sà-baai-dii mái ká'],
  ['a question without apostrophes', 'en', ['whats thai for chicken'], 'ไก่\ngài'],
  ['somebody who reads no Thai', 'en', [CAFE, 'i cant read thai'], 'You need no Thai letters'],
  ['a man learns what men say', 'en', ['hi', 'im a guy'], 'สบายดีครับ\n'],
  [
    'a whole sentence that was asked about',
    'en',
    ['Please explain the Thai "ฉันกินข้าวทุกวัน": its meaning, pronunciation, and usage.'],
    'ทุกวัน: túk-wan = every day',
  ],
  ['what one asks for, and not its name', 'en', ['How do I ask for the bill?'], 'เช็กบิลด้วย'],
  ['a question told indirectly', 'en', ['How do I ask where the toilet is?'], 'ห้องน้ำอยู่ไหน'],
  ['"no problem", which refuses nothing', 'en', ['how do I say no problem'], 'ไม่มีปัญหา'],
  ['what one can’t eat is no chilli', 'en', ["I can't eat peanuts"], 'กินถั่วไม่ได้'],
  ['nobody lost but the learner', 'en', ["I'm lost"], 'หลงทาง'],
  [
    'a name told with the greeting isn’t asked for again',
    'en',
    ["Hi Tiko, I'm Emma. I'm flying to Thailand in March"],
    'Have you ever been',
  ],
  [
    'a traveller who asks what to learn first',
    'en',
    ["I'm going to Thailand in three months. What should I learn first?"],
    'เช็กบิล',
  ],
  ['what one leaves out', 'en', ['Recommend some street food', 'yes', 'no fish sauce'], 'ไม่ใส่น้ำปลา'],
  ['a greeting as travellers write it', 'en', ['what does sawadee ka mean'], 'sà-wàt-dii'],
  ['Thai in Chinese characters', 'zh', ['教我常用的打招呼用语', '萨瓦迪卡'], '到了泰国'],
  ['a sentence of the learner’s own', 'en', ['ขอผัดไทยหนึ่งจานครับ'], 'pad thai please'],
  ['two words that somebody mixes up', 'en', ['I keep mixing up ไกล and ใกล้'], 'ใกล้: glâi = near'],
  ['a right sentence', 'en', ['is this right: ผมชอบแมว'], 'right'],
  ['the wrong polite ending', 'en', ['is this right: ชื่ออะไรค่ะ'], 'ชื่ออะไรคะ'],
  ['อะไร asks nothing here', 'en', ['is this right: อะไรก็ได้ค่ะ'], 'right'],
  ['a question that goes on with the one before', 'zh', ['你好怎么说', '那谢谢呢'], 'ขอบคุณ'],
  ['what one says of oneself, not a stock answer', 'en', ['My girlfriend is Thai'], 'แฟนของผม/ฉันเป็นคนไทย'],
  ['a compliment, which is no "fine"', 'zh', ['你好', '你好可愛'], '有人用泰语夸你'],
  ['a second joke', 'en', ['tell me a joke', 'tell me another one'], 'ใครขายไข่ไก่'],
  ['who begins with a request to speak slowly', 'zh', ['請說慢一點'], 'ช่วยพูดช้าๆหน่อย'],
  ['a name in Thai letters', 'en', ['how do I write my name in Thai?', 'Anna'], 'ชื่อแอนนา'],
  ['what one tells somebody', 'zh', ['怎麼跟司機說在這裡停'], 'จอดตรงนี้'],
  ['a sentence beyond the rules', 'en', ['is this right: เมื่อคืนยายฝันว่าบินได้'], "I can't judge that one"],
])('%s', (_, locale, typed, expected) => {
  expect(talk(locale, typed).at(-1)!.text).toContain(expected);
});

test('every answer of every scene is understood in English, Chinese and Thai', () => {
  const missed = scenes.flatMap(({ id, steps }) =>
    steps.flatMap((step) =>
      step.answers
        .filter(([thai]) => !thai.includes('…'))
        .flatMap(([thai, en, zh]) =>
          [en, zh, asSaidBy('woman', thai)]
            .filter((text) => {
              const given = matchAnswer(step, hear(text))?.answer[0];
              return asSaidBy('woman', given ?? '') !== asSaidBy('woman', thai);
            })
            .map((text) => `${id}: ${text}`),
        ),
    ),
  );
  expect(missed).toEqual([]);
});

test('scenes name only steps that they have, and words of the bank', () => {
  const wrong = scenes.flatMap(({ id, steps }) => {
    const names = steps.map(({ name }) => name);
    const leads = steps.flatMap(({ next, answers }) => [next, ...answers.map((answer) => answer[3]?.to)]);
    const words = steps.flatMap((step) => step.words.split(' '));
    return [
      ...leads.filter((to) => to && !names.includes(to)),
      ...words.filter((word) => !findWord(word)),
    ].map((name) => `${id}: ${name}`);
  });
  expect(wrong).toEqual([]);
});

test('words that are taught together stand in the bank', () => {
  expect(wordGroups.flat().filter((word) => !findWord(word))).toEqual([]);
});

test('the chat, which takes polite endings out of other languages, leaves all texts whole', () => {
  const texts = [
    ...Object.values(REMARKS).flat(2),
    ...scenes.flatMap(({ steps }) => steps.flatMap(({ tell }) => tell)),
  ];
  const shortened = texts.filter((text) => removeThaiParticlesFromNonThaiText(text) !== text);
  expect(shortened).toEqual([]);
});

test('nonsense is met with patience: never twice the same words, one honest word, and the scene goes on to its end', () => {
  const replies = talk('en', [CAFE, ...Array.from({ length: 40 }, (_, i) => `blorp ${'x'.repeat(i)}`)]);
  const texts = replies.map(({ text }) => text);
  expect(texts.filter((text, i) => text === texts[i - 1])).toEqual([]);
  expect(texts.slice(0, 10).filter((text) => text.includes('Without a language model'))).toHaveLength(1);
  expect(texts.join()).toContain('from beginning to end');
});

test.each<[TutorStyle, string[]]>([
  ['free', ['text']],
  ['learning', ['text', 'tool-getActiveVocabulary', 'tool-lookupVocab', 'tool-provideExample']],
  [
    'teaching',
    ['text', 'tool-getActiveVocabulary', 'tool-lookupVocab', 'tool-explainUsage', 'tool-practicePrompt'],
  ],
])('the style "%s" has its cards', (style, types) => {
  const [reply] = talk('en', [CAFE], style);
  const parts = messageParts(reply, { locale: 'en', style, learnedWords: ['แมว'] });
  expect(parts.map(({ type }) => type)).toEqual(types);
});
