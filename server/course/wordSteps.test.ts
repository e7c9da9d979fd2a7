import { composeUnit, lesson } from '../content/course/compose';
import { findWord } from '../content/wordBank';
import { wrongWords } from './choices';
import { pickMeaning, usableSentences } from './sentenceSteps';

const NO_WORDS = { fresh: [], known: [] };

test('wrong meanings are those of like sentences, never of one that says the same', () => {
  const [asked, ...others] = usableSentences([
    ['รอสักครู่นะคะ', 'Please wait a moment.', '请稍等。'],
    ['รอสักครู่ครับ', 'Just a moment.', '等一下。'],
    ['กระต่ายสองตัว', 'two rabbits', '两只兔子'],
    ['แมวกินปลา', 'The cat eats fish.', '猫吃鱼。'],
    ['หมากินปลา', 'The dog eats fish.', '狗吃鱼。'],
    ['แม่ไปตลาด', 'Mum goes to the market.', '妈妈去市场。'],
    ['ฉันรอแม่', 'I wait for Mum.', '我等妈妈。'],
  ]);
  const plan = { title: ['', ''], description: ['', ''], outcomes: [], words: [] } as never;
  const { subLessons } = composeUnit(plan, [lesson(['', ''], [pickMeaning(asked, others, NO_WORDS)])]);
  const offered = JSON.stringify(subLessons);
  expect(offered).toContain('Please wait a moment.');
  expect(offered).toContain('I wait for Mum.');
  expect(offered).not.toContain('Just a moment.');
  expect(offered).not.toContain('two rabbits');
});

test('a note in brackets makes no other word of the same meaning', () => {
  const [oldThings, oldPeople, tall] = ['เก่า', 'แก่', 'สูง'].map((thai) => findWord(thai)!);
  expect(wrongWords(oldThings, { fresh: [oldPeople, tall], known: [] })).toEqual([tall.thai]);
});

test('a day stands among times, where no buffalo would do', () => {
  const [day, month, animal] = ['วันพฤหัสบดี', 'กันยายน', 'ควาย'].map((thai) => findWord(thai)!);
  expect(wrongWords(day, { fresh: [], known: [animal, month] }, 1)).toEqual([month.thai]);
});
