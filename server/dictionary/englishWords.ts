import { isTaught, taughtWords } from '../content/wordBank';
import { glossesOf, wordsMeaning, wordUsedAs } from './glosses';

const IRREGULAR = {
  be: 'am is are was were been',
  do: 'does did',
  have: 'has had',
  go: 'went gone',
  eat: 'ate eaten',
  drink: 'drank',
  come: 'came come',
  buy: 'bought',
  call: 'called',
  hit: 'hit',
  bite: 'bit bitten',
  see: 'saw seen',
  speak: 'spoke',
  know: 'knew known',
  make: 'made',
  sleep: 'slept',
  take: 'took taken',
  give: 'gave given',
  get: 'got',
  tell: 'told',
  say: 'said',
  think: 'thought',
  write: 'wrote written',
  forget: 'forgot forgotten',
  bring: 'brought',
  teach: 'taught',
  sell: 'sold',
  send: 'sent',
  pay: 'paid',
  meet: 'met',
  run: 'ran run',
  sit: 'sat',
  sing: 'sang sung',
  swim: 'swam swum',
  drive: 'drove driven',
  wear: 'wore worn',
  lose: 'lost',
  find: 'found',
  understand: 'understood',
  become: 'became become',
  begin: 'began begun',
  build: 'built',
  catch: 'caught',
  choose: 'chose chosen',
  feel: 'felt',
  fight: 'fought',
  hear: 'heard',
  keep: 'kept',
  ride: 'rode ridden',
  ring: 'rang rung',
  stand: 'stood',
  steal: 'stole stolen',
  wake: 'woke woken',
  win: 'won',
  withdraw: 'withdrew withdrawn',
  blow: 'blew blown',
  deal: 'dealt',
  dig: 'dug',
  draw: 'drew drawn',
  feed: 'fed',
  fly: 'flew flown',
  freeze: 'froze',
  grow: 'grew',
  hang: 'hung',
  hide: 'hid',
  hold: 'held',
  lead: 'led',
  lend: 'lent',
  mean: 'meant',
  shake: 'shook',
  shine: 'shone',
  show: 'showed shown',
  sink: 'sank sunk',
  spend: 'spent',
  strike: 'struck',
  swear: 'swore sworn',
  sweep: 'swept',
  swing: 'swung',
  tear: 'tore',
  throw: 'threw thrown',
  forgive: 'forgave forgiven',
  bleed: 'bled',
  spin: 'spun',
  weave: 'wove woven',
  seek: 'sought',
  child: 'children',
  man: 'men',
  woman: 'women',
  tooth: 'teeth',
  foot: 'feet',
  goods: 'goods',
};

const IRREGULAR_FORMS = new Map(
  Object.entries(IRREGULAR).flatMap(([base, forms]) => forms.split(' ').map((form) => [form, base] as const)),
);

/** Past and participle of those whose forms are other words where one reads them, such as "left" and "drunk". */
const ONLY_SAID: Record<string, string> = {
  be: 'was been',
  bend: 'bent',
  break: 'broke broken',
  can: 'could',
  cancel: 'cancelled',
  cut: 'cut',
  did: 'did',
  drink: 'drank drunk',
  fall: 'fell fallen',
  freeze: 'froze frozen',
  grind: 'ground',
  grow: 'grew grown',
  hide: 'hid hidden',
  hurt: 'hurt',
  leave: 'left',
  may: 'might',
  might: 'might',
  prefer: 'preferred',
  put: 'put',
  quit: 'quit',
  read: 'read',
  rise: 'rose risen',
  set: 'set',
  shake: 'shook shaken',
  shoot: 'shot',
  should: 'should',
  shut: 'shut',
  speak: 'spoke spoken',
  spread: 'spread',
  stick: 'stuck',
  tear: 'tore torn',
  travel: 'travelled',
  will: 'would',
};

const REGULAR: [ending: RegExp, past: string][] = [
  [/e$/, 'ed'],
  [/([^aeiou])y$/, '$1ied'],
  // "stop", but not "rain".
  [/^([^aeiou]*[aeiou])([bdgmnpt])$/, '$1$2$2ed'],
  [/$/, 'ed'],
];

/** "eat" gives "ate" and "eaten". */
export function pastOf(verb: string): { past: string; participle: string } {
  const forms = ONLY_SAID[verb] ?? (IRREGULAR as Record<string, string>)[verb]?.replace(/^(?:does|has) /, '');
  const [ending, regular] = REGULAR.find(([end]) => end.test(verb)) ?? REGULAR[0];
  const [past, participle = past] = (forms ?? verb.replace(ending, regular)).split(' ');
  return { past, participle };
}

/** Other names for what the bank has, which writes British English. */
const OTHER_NAMES: Record<string, string> = {
  airplane: 'aeroplane',
  center: 'centre',
  chemist: 'pharmacy',
  color: 'colour',
  diarrhea: 'diarrhoea',
  favorite: 'favourite',
  fridge: 'refrigerator',
  garbage: 'rubbish',
  gas: 'petrol',
  grandma: 'grandmother',
  grandpa: 'grandfather',
  gray: 'grey',
  loo: 'toilet',
  mom: 'mum',
  noisy: 'loud',
  photo: 'picture',
  prawn: 'shrimp',
  trash: 'rubbish',
  vacation: 'holiday',
};

const ENDINGS: [RegExp, string][] = [
  [/s$/, ''],
  [/(?<=[sxzo]|ch|sh)es$/, ''],
  [/ies$/, 'y'],
  [/ves$/, 'f'],
  [/ves$/, 'fe'],
  [/ed$/, ''],
  [/ed$/, 'e'],
  [/ied$/, 'y'],
  [/(.)\1ed$/, '$1'],
  [/ing$/, ''],
  [/ing$/, 'e'],
  [/(.)\1ing$/, '$1'],
];

/** Whatever it may be a form of: "cats" gives "cat". */
export const stemsOf = (word: string): string[] =>
  ENDINGS.flatMap(([ending, rest]) => (ending.test(word) ? word.replace(ending, rest) : []));

const SILENT_E = /^([^aeiou]*[aeiou][^aeiouwxy])(?:ed|ing)$/;

/** Also what only stands in phrases, such as "steamed bun". */
const taughtEnglish = new Set(
  taughtWords.flatMap((word) => glossesOf(word, 'en')).flatMap((gloss) => gloss.split(' ')),
);

/** "cats" gives "cat", "went" gives "go" and "color" gives "colour". */
function baseForm(word: string): string {
  const irregular = IRREGULAR_FORMS.get(word);
  if (irregular) return irregular;
  const isKnown = (candidate: string) => wordsMeaning(candidate, 'en').length > 0;
  const isSaidByTaught = (candidate: string) => wordsMeaning(candidate, 'en').some(isTaught);
  // "Boxing" has nothing to do with boxes, while "friends" are each a friend, though a word means them all.
  if (isSaidByTaught(word) || (word.endsWith('ing') && isKnown(word))) return word;
  // "Noted" comes from "note", and not from "not": else it had two of the letter.
  const silent = SILENT_E.exec(word)?.[1];
  if (silent && isKnown(`${silent}e`)) return `${silent}e`;
  const candidates = [word, ...stemsOf(word)]
    .flatMap((stem) => OTHER_NAMES[stem] ?? stem)
    .filter((stem) => stem.length > 1);
  const taught = candidates.find(isSaidByTaught);
  const single = word.replace(/s$/, '');
  if (taught || (taughtEnglish.has(word) && !(single !== word && isKnown(single)))) return taught ?? word;
  return candidates.find(isKnown) ?? word;
}

const COMPARISONS: [ending: RegExp, word: string][] = [
  [/er$/, 'more'],
  [/est$/, 'most'],
];

const IRREGULAR_COMPARISONS: Record<string, string[]> = {
  better: ['more', 'good'],
  best: ['most', 'good'],
  worse: ['more', 'bad'],
  worst: ['most', 'bad'],
  younger: ['more', 'young'],
};

/** "taller" gives "more tall", "biggest" gives "most big"; null for other words. */
function readComparison(word: string): string[] | null {
  if (Object.hasOwn(IRREGULAR_COMPARISONS, word)) return IRREGULAR_COMPARISONS[word];
  const comparison = COMPARISONS.find(([ending]) => ending.test(word));
  if (!comparison || wordsMeaning(word, 'en').length > 0) return null;
  const [ending, more] = comparison;
  const stem = word.replace(ending, '');
  const stems = [stem, `${stem}e`, stem.replace(/i$/, 'y'), stem.replace(/(.)\1$/, '$1')];
  const adjective = stems.find((candidate) => wordUsedAs(['adj'], candidate, 'en'));
  return adjective ? [more, adjective] : null;
}

/** Without contractions, in lower case. */
export function spelledOut(clause: string): string {
  return clause
    .toLowerCase()
    .replace(/[’']m\b/g, ' am')
    .replace(/[’']re\b/g, ' are')
    .replace(/(?<=\b(?:it|he|she|that|what|where|who))[’']s\b/g, ' is')
    .replace(/[’']ll\b/g, ' will')
    .replace(/[’']ve\b/g, ' have')
    .replace(/[’']d like\b/g, ' would like')
    .replace(/\bcan[’']t\b|\bcannot\b/g, 'can not')
    .replace(/\bwon[’']t\b/g, 'will not')
    .replace(/n[’']t\b/g, ' not');
}

/** The words of a clause in the forms that the patterns and the bank have. */
export function readEnglish(clause: string): string[] {
  return (spelledOut(clause).match(/[\p{L}\d'’]+/gu) ?? []).flatMap(
    (word) => readComparison(word) ?? baseForm(word),
  );
}
