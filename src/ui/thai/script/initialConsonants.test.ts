import {
  ALL_INITIAL_SOUNDS,
  INITIAL_BY_IPA,
  INITIAL_CONFUSABLES,
  INITIAL_DATA_BY_LETTER,
  INITIAL_LETTERS_DATA,
  INITIALS_DATA,
  LETTERS_BY_CLASS,
  TRAINABLE_INITIAL_LETTERS,
} from './initialConsonants';

test('every letter has its sound and class, in the order of the table', () => {
  const rows = INITIAL_LETTERS_DATA.map((letter) =>
    [letter.thaiLetter, letter.class, letter.initialSound].join(' '),
  );
  expect(rows.join(', ')).toBe(
    'ก B g, จ B j, ด B d, ฎ B d, ต B dt, ฏ B dt, บ B b, ป B bp, อ B ʔ, ' +
      'ข A k, ฉ A ch, ถ A t, ผ A p, ฝ A f, ศ A s, ษ A s, ส A s, ห A h, ' +
      'ค C2 k, ฆ C2 k, ช C2 ch, ฌ C2 ch, ท C2 t, ธ C2 t, ฐ A t, ฑ C2 t, ฒ C2 t, พ C2 p, ภ C2 p, ฟ C2 f, ซ C2 s, ฮ C2 h, ' +
      'ง C1 ng, น C1 n, ณ C1 n, ม C1 m, ย C1 y, ญ C1 y, ร C1 r, ล C1 l, ฬ C1 l, ว C1 w, ฃ A k, ฅ C2 k',
  );
});

test('obsolete letters stand in the table, but nobody trains them', () => {
  expect([...LETTERS_BY_CLASS].map(([name, letters]) => `${name} ${letters.length}`)).toEqual([
    'A 11',
    'B 9',
    'C1 10',
    'C2 14',
  ]);
  expect(TRAINABLE_INITIAL_LETTERS).toHaveLength(42);
  expect(INITIAL_BY_IPA.get('k')).toMatchObject({
    thaiLetters: ['ข', 'ค', 'ฆ', 'ฃ', 'ฅ'],
    skipTraining: false,
  });
});

test('sounds stand as they first occur, each with three words and the class of its first letter', () => {
  expect(INITIALS_DATA.map(({ ipa }) => ipa).join(' ')).toBe('g j d dt b bp ʔ k ch t p f s h ng n m y r l w');
  expect(ALL_INITIAL_SOUNDS.join(' ')).toBe('g j d dt b bp k ch t p f s h ng n m y r l w ʔ');
  expect(INITIALS_DATA.filter(({ examples }) => examples.length !== 3)).toEqual([]);
  expect(INITIAL_BY_IPA.get('t')).toMatchObject({
    thaiLetters: ['ถ', 'ท', 'ธ', 'ฐ', 'ฑ', 'ฒ'],
    class: 'A',
  });
  expect(['t', 'p', 'ʔ'].map((sound) => INITIAL_CONFUSABLES.has(sound as never))).toEqual([
    false,
    false,
    false,
  ]);
  expect(INITIAL_DATA_BY_LETTER.get('า')).toBeUndefined();
});
