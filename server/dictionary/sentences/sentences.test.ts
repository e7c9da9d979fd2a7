import { fromThai, isThaiSentence } from './fromThai';
import { isGap } from './gaps';
import { intoThai } from './intoThai';
import { parts } from './parts';
import { phrases } from './phrases';

const language = (text: string) => (/\p{Script=Han}/u.test(text) ? 'zh' : 'en');

test.each([
  // Classifiers, and what is counted by itself
  ['Can I have two beers?', 'ขอเบียร์สองขวด'],
  ['Could we have another towel?', 'ขอผ้าเช็ดตัวเพิ่มได้ไหม'],
  ['我有三只猫', 'ฉันมีแมวสามตัว'],
  ['We stay three nights', 'พักสามคืน'],
  // The sense that fits
  ["He's old", 'เขาแก่'],
  ['The car is old', 'รถเก่า'],
  ['I miss Thai food', 'ฉันคิดถึงอาหารไทย'],
  ["I don't want to miss my train", 'ฉันไม่อยากตกรถไฟ'],
  ['My leg is broken', 'ขาหัก'],
  // What it denies
  ["I don't eat pork", 'ฉันไม่กินหมู'],
  ["We haven't eaten yet", 'เรายังไม่ได้กินข้าว'],
  ["You don't have to wait", 'คุณไม่ต้องรอ'],
  ['他不能喝牛奶', 'เขาดื่มนมไม่ได้'],
  ["I don't think he's coming", 'ฉันคิดว่าเขาไม่มาแล้ว'],
  ["I hope it doesn't rain", 'ฉันหวังว่าฝนไม่ตก'],
  ['我不会游泳', 'ฉันว่ายน้ำไม่เป็น'],
  ["That's not mine", 'ไม่ใช่ของฉัน'],
  ["I'm not ready yet", 'ฉันยังไม่พร้อม'],
  ['I woke up late', 'ฉันตื่นสาย'],
  ['I told him not to go', 'ฉันบอกไม่ให้เขาไป'],
  // Who does it to whom
  ['他让我等', 'เขาบอกให้ฉันรอ'],
  ['He told me that he is tired', 'เขาบอกฉันว่าเขาเหนื่อย'],
  ['我和我的朋友去酒店', 'ฉันกับเพื่อนไปโรงแรม'],
  // Too much, or as well
  ['I want to go too', 'ฉันก็อยากไปเหมือนกัน'],
  ["It's too small for me", 'เล็กไปสำหรับฉัน'],
  // When, and at what time
  ['Will you come tomorrow?', 'พรุ่งนี้คุณจะมาไหม'],
  ['My parents are coming tomorrow', 'พรุ่งนี้พ่อแม่ของฉันจะมา'],
  ['明天早上六点叫我起床', 'พรุ่งนี้เช้าช่วยปลุกตอนหกโมงหน่อย'],
  ['See you at half past eight in the evening', 'เจอกันตอนสองทุ่มครึ่ง'],
  // What has come about isn't always new, and who is going isn't gone
  ['My brother has sold the car', 'พี่ชายของฉันขายรถแล้ว'],
  ["I'm going now", 'ไปก่อนนะ'],
  ['别生气了', 'อย่าโกรธเลยนะ'],
  ['你不来吗？', 'คุณไม่มาเหรอ'],
  ["I'm leaving on Friday", 'วันศุกร์ฉันจะออกเดินทาง'],
  ["Sorry, I didn't know", 'ขอโทษ ฉันไม่รู้'],
  // What one leaves there isn't forgotten, and what is to be opened isn't open
  ['Can I leave my bike here?', 'ฝากจักรยานของฉันไว้ที่นี่ได้ไหม'],
  ['Open the bag, please', 'ช่วยเปิดกระเป๋าหน่อย'],
  // One more isn't another kind
  ['I need another towel', 'ขอผ้าเช็ดตัวอีกผืน'],
  ['今天游客很多', 'วันนี้มีนักท่องเที่ยวเยอะ'],
  // Prices
  ['1,500 baht is too expensive', 'หนึ่งพันห้าร้อยบาทแพงไป'],
  ['一百二十泰铢可以吗？', 'หนึ่งร้อยยี่สิบบาทได้ไหม'],
  // The verb is "hate", and has nothing to do with hats
  ['He hated the food', 'เขาเกลียดอาหาร'],
  // Nobody walks out of a tip, and no joke is handed over
  ['Should I leave a tip?', 'ต้องให้ทิปไหม'],
  ["I don't get the joke", 'ฉันไม่เข้าใจมุก'],
  ["She doesn't cook well", 'เธอทำอาหารไม่เก่ง'],
  ['账单有问题', 'บิลมีปัญหา'],
  // What one can do, and not what one is going to do
  ['我会做中国菜', 'ฉันทำอาหารจีนเป็น'],
  ['我有一个女儿和两个儿子', 'ฉันมีลูกสาวหนึ่งคนกับลูกชายสองคน'],
  // Names stay in their own letters, also those that are words
  ['Mark is from Canada', 'Mark มาจากแคนาดา'],
  ['How do you say "thank you" in Thai?', '"thank you" ภาษาไทยพูดว่าอะไร'],
  ['My name is Siobhan', 'ฉันชื่อ Siobhan'],
  ['My name is Christian', 'ฉันชื่อ Christian'],
  // ทอม is a word, too: เป็นทอม tells no name
  ["Hi, I'm Tom", 'สวัสดี ฉันชื่อทอม'],
  ["I'm Dutch", 'เป็นคนดัตช์'],
  ["I'm not American", 'ฉันไม่ใช่คนอเมริกัน'],
  ["I'm from the United States", 'มาจากอเมริกา'],
  ['I want to go to Koh Lanta', 'ฉันอยากไปเกาะลันตา'],
  ['我叫出租车', 'ฉันเรียกแท็กซี่'],
  ['我和父母住', 'ฉันอยู่กับพ่อแม่'],
  ['我叫小雨', 'ฉันชื่อ 小雨'],
  ['Take me to Ekkamai Soi 10, please', 'ไป Ekkamai Soi 10'],
])('"%s" is %s', (text, thai) => {
  expect(intoThai(text, language(text))).toBe(thai);
});

test.each([
  ['I have a headache and need a doctor', 'ฉันปวดหัวและต้องไปหาหมอ'],
  ["I like this but it's too expensive", 'ฉันชอบอันนี้ แต่แพงไป'],
  ["I'm tired, so I'm going home", 'ฉันเหนื่อย ก็เลยกลับบ้าน'],
  ["The train is full, so we're taking the bus", 'รถไฟเต็ม เราก็เลยนั่งรถเมล์'],
  ['因为我生病了，所以不能去', 'ไม่สบาย ก็เลยไปไม่ได้'],
  // Whoever is named once needn't be named again, unless it is somebody else
  ['My wife is tired and wants to sleep', 'ภรรยาของฉันเหนื่อยและอยากนอน'],
  ["My wife is Thai but I'm German", 'ภรรยาของฉันเป็นคนไทย แต่ฉันเป็นคนเยอรมัน'],
  ['我的妻子是泰国人，我是中国人', 'ภรรยาของฉันเป็นคนไทย ฉันเป็นคนจีน'],
  // "Speaks Thai" asks nobody to speak it
  ['She is from Japan and speaks Thai', 'เธอมาจากญี่ปุ่นและพูดภาษาไทย'],
  ["I bought a shirt and it's too small", 'ฉันซื้อเสื้อ มันเล็กไป'],
  // What only the second half leaves out
  ['I drink coffee but not tea', 'ฉันดื่มกาแฟ แต่ไม่ดื่มชา'],
  ["I can swim but my son can't", 'ฉันว่ายน้ำได้ แต่ลูกชายของฉันว่ายน้ำไม่ได้'],
  ['I like coffee, and you?', 'ฉันชอบกาแฟ แล้วคุณล่ะ'],
  // One asks for something after a blank
  ['My phone is broken and I need help', 'มือถือของฉันเสีย ช่วยหน่อยได้ไหม'],
  ['The room is very small but clean', 'ห้องเล็กมากแต่สะอาด'],
])('two halves, "%s", are %s', (text, thai) => {
  expect(intoThai(text, language(text))).toBe(thai);
});

test.each([
  // Is the second denied as well? Who left? Who is to close it?
  "I don't smoke and drink",
  'He told me to wait and left',
  "It's cold, so close the window",
  'Did you eat and sleep well?',
  'Everyone but me speaks Thai',
  '不但便宜而且好吃',
])('doesn’t guess at "%s"', (text) => {
  expect(intoThai(text, language(text))).toBeNull();
});

test('a story without an end is refused in no time', () => {
  const start = performance.now();
  expect(intoThai('I eat and you drink but '.repeat(40), 'en')).toBeNull();
  expect(performance.now() - start).toBeLessThan(1000);
});

test.each([
  'Few people know this',
  'I can eat anything but onions',
  "I don't only eat chicken",
  'Not everyone likes spicy food',
  'He took me for his brother',
  'My hovercraft is full of eels',
  "I'd rather not say what I had for breakfast",
  '这个你拿不准的',
  '{thing} please',
])('says nothing for "%s", of which it understands only pieces', (text) => {
  expect(intoThai(text, language(text))).toBeNull();
});

test.each([
  ['ฉันอยากไปทะเล', 'I want to go to the beach.', '我想去海边。'],
  ['รออยู่หน้าเซเว่นครับ', "I'm waiting in front of 7-Eleven.", '我在7-11便利店前面等你。'],
  ['ใส่น้ำแข็งไหมคะ', 'Do you want ice in it?', '要放冰吗？'],
  ['พี่สาวของเขาทำงานที่โรงพยาบาล', 'His sister works at the hospital.', '他的姐姐在医院工作。'],
  ['ชอบอาหารไทยไหมคะ', 'Do you like Thai food?', '你喜欢泰国菜吗？'],
  ['มีลูกสองคนครับ', 'I have 2 children.', '我有2个孩子。'],
  ['บ้านของผมใหญ่มาก', 'My house is very big.', '我的家很大。'],
  ['คุณเคยกินทุเรียนไหม', 'Have you ever eaten durian?', '你吃过榴莲吗？'],
  ['เขาสูงกว่าฉัน', 'He is taller than me.', '他比我高。'],
  ['แมวของฉันหาย', 'I lost my cat.', '我的猫丢了。'],
  // Whose it is, and the day, may stand behind it
  ['เขาเป็นแฟนผม', 'He is my partner.', '他是我的对象。'],
  ['ปิดวันจันทร์', 'Closed on Monday.', '星期一关门。'],
  ['ที่นี่มีคนไทยเยอะ', 'There are a lot of Thai people here.', '在这里有很多泰国人。'],
  ['อากาศร้อนมากวันนี้', 'The weather is very hot today.', '今天天气很热。'],
  ['รถไฟเสียเพราะฝนตก', 'The train is broken because it rains.', '火车坏了，因为下雨。'],
  ['หนึ่งชั่วโมงก่อน', 'an hour ago', '一个小时前'],
  // Who or what it is about goes without saying
  ['เมื่อวานไปตลาด', 'I went to the market yesterday.', '昨天去市场。'],
  ['ไม่อร่อย', 'It is not delicious.', '不好吃。'],
  ['ร้านยังไม่ปิด', 'The shop is not closed yet.', '商店还没关门。'],
  ['ไปไหนครับ', 'Where are you going?', '你去哪里？'],
  ['กินข้าวยัง', 'Have you eaten?', '你吃饭了吗？'],
  ['ผมกำลังเรียนภาษาไทยอยู่', 'I am learning Thai.', '我在学泰语。'],
  ['เอาข้าวผัดสองจานครับ', '2 plates of fried rice please.', '给我2盘炒饭。'],
  ['คุณทำงานอะไร', 'What do you do?', '你做什么工作？'],
  // What is so by now, or no longer
  ['ฉันมีแฟนแล้ว', 'I already have a partner.', '我已经有对象了。'],
  ['ผมไม่หิวแล้ว', 'I am not hungry any more.', '我不饿了。'],
  // Hair, and not "I"
  ['ผมยาวมาก', 'My hair is very long.', '我的头发很长。'],
  // Two sentences in one
  ['เขายุ่ง ก็เลยมาไม่ได้', 'He is busy so he cannot come.', '他很忙，所以不能来。'],
  ['ฉันชอบอันนี้ แต่แพงไป', "I like this but that's too expensive.", '我喜欢这个，但是太贵了。'],
])('%s is "%s"', (thai, en, zh) => {
  expect([fromThai(thai, 'en'), fromThai(thai, 'zh')]).toEqual([en, zh]);
});

test.each([
  ['老板，多少钱？', 'พี่ เท่าไหร่', '你好，多少钱？'],
  ['I love you, honey', 'รักเธอนะ ที่รัก', null],
  ['Mum, I am hungry.', 'แม่ หิวแล้ว', '妈妈，我饿了。'],
  ['Mum, I love you', 'รักแม่นะ', null],
])('"%s" calls somebody', (text, thai, back) => {
  expect(intoThai(text, language(text))).toBe(thai);
  if (back) expect(fromThai(thai, 'zh')).toBe(back);
});

test('both directions agree on every phrase', () => {
  const plain = (thai: string | null) => thai?.replace(/นะ$/, '');
  const fixed = phrases.filter(([thai]) => !thai.includes('{'));
  const lost = fixed.filter(([thai]) =>
    (['en', 'zh'] as const).some((to) => plain(intoThai(fromThai(thai, to) ?? '', to)) !== plain(thai)),
  );
  expect(lost).toEqual([]);
});

test('every gap can be filled', () => {
  const texts = Object.values(parts).flatMap((lines) => lines.flatMap((line) => line.slice(0, 3)));
  const gaps = texts.flatMap((text) => text?.match(/(?<=\{)\w+(?=\})/g) ?? []);
  expect([...new Set(gaps)].filter((gap) => !isGap(gap))).toEqual([]);
});

test('Thai is judged by the same lines', () => {
  expect(isThaiSentence('ผมอยากกินข้าวผัดกุ้งครับ')).toBe(true);
  expect(isThaiSentence('ข้าวผัดอยากผมกินกุ้ง')).toBe(false);
});
