import { howToSay } from './byReading';

test.each([
  ['to wear; to put in', '穿；戴；放入', 'How do you say “to wear”?', '“穿”用泰语怎么说？'],
  [
    "o'clock (evening; one is 7 p.m.)",
    '点钟（晚上，七点算一）',
    "How do you say “o'clock (evening; one is 7 p.m.)”?",
    '“点钟（晚上，七点算一）”用泰语怎么说？',
  ],
  // "只" alone would ask for "only" as well.
  [
    'classifier for animals',
    '只；头（动物）',
    'Which one is the classifier for animals?',
    '“只；头（动物）”用泰语怎么说？',
  ],
])('%s is asked for so that it can be told', (en, zh, ...asked) => {
  expect(howToSay([en, zh])).toEqual(asked);
});
