import { wordsMeaning } from './glosses';

const IRREGULAR_FORMS = new Map(
  Object.entries({
    be: 'am is are was were been',
    do: 'does did',
    have: 'has had',
    go: 'went gone',
    eat: 'ate eaten',
    drink: 'drank',
    come: 'came',
    buy: 'bought',
    see: 'saw seen',
    speak: 'spoke',
    know: 'knew',
    make: 'made',
    sleep: 'slept',
    child: 'children',
  }).flatMap(([base, forms]) => forms.split(' ').map((form) => [form, base] as const)),
);

const ENDINGS: [RegExp, string][] = [
  [/s$/, ''],
  [/es$/, ''],
  [/ies$/, 'y'],
  [/ed$/, ''],
  [/ed$/, 'e'],
  [/ing$/, ''],
  [/ing$/, 'e'],
];

/** "cats" gives "cat" and "went" gives "go". */
function baseForm(word: string): string {
  const irregular = IRREGULAR_FORMS.get(word);
  if (irregular) return irregular;
  const isKnown = (candidate: string) => wordsMeaning(candidate, 'en').length > 0;
  if (isKnown(word)) return word;
  const stems = ENDINGS.flatMap(([ending, rest]) => (ending.test(word) ? word.replace(ending, rest) : []));
  return stems.find((stem) => stem.length > 1 && isKnown(stem)) ?? word;
}

/** The words of a clause in the forms that the patterns and the bank have. */
export function readEnglish(clause: string): string[] {
  const spelledOut = clause
    .toLowerCase()
    .replace(/[’']m\b/g, ' am')
    .replace(/[’']re\b/g, ' are')
    .replace(/(?<=\b(?:it|he|she|that|what|where|who))[’']s\b/g, ' is')
    .replace(/[’']ll\b/g, ' will')
    .replace(/[’']d like\b/g, ' would like')
    .replace(/\bcan[’']t\b|\bcannot\b/g, 'can not')
    .replace(/\bwon[’']t\b/g, 'will not')
    .replace(/n[’']t\b/g, ' not');
  return (spelledOut.match(/[\p{L}\d'’]+/gu) ?? []).map(baseForm);
}
