// Which of a step's answers the learner gave, in whatever language.
import { nameInThai } from '../dictionary/sentences/names';
import { mayAnswerName } from '../dictionary/sentences/typedNames';
import { likeness, thaiKey, typedKey } from '../dictionary/soundKey';
import { wordsThatSound } from '../dictionary/wordsThatSound';
import { segmentThai } from '../speech/segmentThai';
import { POLITE_IN_LATIN } from '../thai/spokenWords';
import { contentWords, cueWeight } from './cues';
import { isDenial, isOnlyDisliked, mayDeny, NEGATIVE_CUE } from './denial';
import { hear, type Heard, isEnglishWord, isInThai, latinWords, plainText, typedIn } from './hear';
import { wordMeaning } from './intoThai';
import { bareThai, speakerOf } from './politeness';
import { isQuestion } from './questions';
import { lineThatSounds, sentenceKey } from './thaiLines';
import type { Answer, Step } from './types';
import { wishIn } from './wishes';

interface OwnWord {
  thai: string;
  typed: string;
}

export interface GivenAnswer {
  answer: Answer;
  /**
   * "exact": as the step has it; "near": recognisably that; "translated": said in English or Chinese; "shortened": so, with
   * much else.
   */
  how: 'exact' | 'near' | 'translated' | 'shortened';
  /** What the learner puts into the gap of the answer. */
  gap: OwnWord | null;
  /** How much speaks for it. */
  weight: number;
}

const EXACT = 0.86;
const NEAR = 0.66;
/** The weight of what the learner said just so. */
export const CERTAIN = 100;
/** The least weight of what tells an answer by itself. */
export const TELLING = 8;
const LEAST_WEIGHT = 2;
const LITTLE_WEIGHT = 3;
const LONG_CHINESE = 14;

/** Latin spellings of the polite endings and of "I". */
const POLITE_TYPED = new RegExp(`^khun(?= )|\\b(?:${POLITE_IN_LATIN}|phom|pom|chan|dichan)\\b`, 'gi');

export function soundOf({ text, language }: Heard): string {
  if (language === 'thai') return thaiKey(bareThai(text) || text);
  if (!/[a-z]/i.test(text)) return '';
  return typedKey(text.replace(POLITE_TYPED, ' ').trim() || text);
}

const hasGap = ([thai]: Answer): boolean => thai.includes('…');

export const LITTLE_THAI = [
  'มาก',
  'เอา',
  'ที่',
  'แล้ว',
  'หน่อย',
  'ด้วย',
  'ชอบ',
  'อยาก',
  'ไม่',
  'นี้',
  'นี่',
  'ไป',
  'มา',
];
const LITTLE_SOUNDS = LITTLE_THAI.map(thaiKey);
const MOST_PARTS = 3;

/** The words as they sound, and those that people write in two or three parts: "sanam bin". */
function soundsIn(plain: string): string[] {
  const parts = plain.split(' ');
  const runs = parts.flatMap((_, start) =>
    Array.from({ length: MOST_PARTS }, (__, more) => parts.slice(start, start + more + 1).join('')),
  );
  return [...new Set(runs.map(typedKey))].filter((sound) => sound.length > 2);
}

/** How many words of a Thai text stand in this answer and in no other of the step. */
function ownParts(answer: Answer, all: Answer[], { text, plain, language }: Heard): number {
  const isInLetters = language === 'thai';
  const formOf = ([thai]: Answer) => (isInLetters ? bareThai(thai) || thai : thaiKey(bareThai(thai) || thai));
  const words = segmentThai(bareThai(text)).map((token) => token.text);
  const said = isInLetters
    ? words.filter((word) => word.length > 1 && !LITTLE_THAI.includes(word))
    : soundsIn(plain.replace(POLITE_TYPED, ' ').trim()).filter((part) => !LITTLE_SOUNDS.includes(part));
  const form = formOf(answer);
  const others = all.map(formOf).filter((other) => other !== form);
  return said.filter((part) => form.includes(part) && !others.some((other) => other.includes(part))).length;
}

/** What the learner's words have in common with this answer alone. */
function sharedWeight(answer: Answer, all: Answer[], heard: Heard): number {
  const [, en, , extras] = answer;
  const others = all.filter((other) => other !== answer).flatMap((other) => contentWords(other[1]));
  const ownWords = contentWords(en).filter((word) => word.length > 3 && !others.includes(word));
  const shared = contentWords(heard.plain).filter((word) => ownWords.includes(word));
  const weight = cueWeight(extras?.cues ?? '', heard) + shared.join('').length;
  return weight > 0 && en.endsWith('?') && /[?？]\s*$/.test(heard.text) ? weight + 1 : weight;
}

/** "No fever" says no to "Do you have a fever?", "no reservation" doesn't. */
function isPlainNo({ tell, says }: Step, { plain, language }: Heard): boolean {
  if (language === 'chinese') {
    const rest = plain.replace(/[我不没无有太想要了的]/g, '');
    return rest === '' || `${tell[1]}${says?.[2]}`.includes(rest);
  }
  const asked = contentWords(`${tell[0]} ${says?.[1]}`);
  return contentWords(plain).every((word) => asked.includes(word));
}

function thaiWeight(answer: Answer, all: Answer[], heard: Heard): number {
  const cues = answer[3]?.cues ?? '';
  const isDenied = isDenial(heard);
  if (isDenied && !mayDeny(answer)) return 0;
  const alike = all.filter((other) => mayDeny(other) === isDenied);
  const parts = ownParts(answer, alike.includes(answer) ? alike : all, heard);
  const denied = all.filter((other) => !mayDeny(other)).map((other) => ownParts(other, [other], heard));
  const isNo = isDenied && parts === 0 && NEGATIVE_CUE.test(cues);
  return (isNo ? Math.max(0, ...denied) : parts) * 3 + cueWeight(cues, heard);
}

/** The sum of what tells this answer from the others. */
function weigh(answer: Answer, step: Step, heard: Heard): number {
  const all = step.answers.filter((other) => !hasGap(other));
  if (isOnlyDisliked(heard, answer)) return 0;
  if (isInThai(heard)) return thaiWeight(answer, all, heard);
  // A question is no order, even if it names the thing.
  if (isQuestion(heard) && !answer[1].endsWith('?')) return 0;
  const weight = sharedWeight(answer, all, heard);
  if (!isDenial(heard) || !all.some(mayDeny)) return weight;
  // Who says no to a thing doesn't order it.
  if (!mayDeny(answer)) return 0;
  if (!NEGATIVE_CUE.test(answer[3]?.cues ?? '')) return weight;
  const denied = Math.max(...all.map((other) => (mayDeny(other) ? 0 : sharedWeight(other, all, heard))));
  if (denied === 0 && weight <= LITTLE_WEIGHT) return isPlainNo(step, heard) ? LITTLE_WEIGHT : 0;
  return weight + denied;
}

const MOST_OTHER_WORDS = 2;
const MOST_CLAUSES = 4;

/** Whether the answer would leave out much of what somebody said. */
function saysMore({ plain, language }: Heard, [, en, , extras]: Answer): boolean {
  if (language === 'chinese') return plain.length > LONG_CHINESE;
  const answered = `${en} ${extras?.cues ?? ''}`.toLowerCase();
  return contentWords(plain).filter((word) => !answered.includes(word)).length > MOST_OTHER_WORDS;
}

/** How people lead up to the word that fills a gap, and what they add behind it. */
const LEAD =
  /^(?:(?:hi|hello|yes|well|so|um|my name is|i am called|call me|i am|i come|i would like|i want|i like|i love|i support|i live|we live|they live|it is|they are|there is|there are|to|from|in|at|near|close to|go|eat|buy|see|visit|have|a|an|the|some|my|team|work as|working as|chue|cheu|phom|pom|chan|pai|maa? jaa?k|jaa?k|yoo|cho[pb]|yaa?k|pen)(?![a-z])\s*|(?:你好|我叫|我是|我的名字是|叫我|叫|我来自|来自|我从|从|我想|我要|我喜欢|我支持|想|要|去|吃|买|看|在|住在|住|有|是|สวัสดี|ครับ|ค่ะ|ไป|มาจาก|จาก|ชื่อ|ผม|ดิฉัน|ฉัน|อยาก|กิน|ซื้อ|ชอบ|อยู่|มี|เป็น|เชียร์|ทีม|แพ้|เอา)[\s，,]*)+/i;
const TAIL = new RegExp(
  `[\\s,，]*(?:please|thanks|too|hurts?|aches?|is hurting|疼|痛|来的?|队|人|ครับ|ค่ะ|คะ|นะ|${POLITE_IN_LATIN})[\\s.!。！]*$`,
  'i',
);
const TELLS_NAME = /\bname|\bcall|叫|名字|ชื่อ|\bch(?:ue|eu)\b/i;
const ASKS_IN_LATIN = /\b(?:a ?rai|nai|yang ?ngai|th?ao ?rai|k?h?rai|th?am ?mai|mai)$/i;
const LONGEST_OWN_WORD = 24;
const LONGEST_CHINESE_NAME = 4;

const ANY_KIND = ['n', 'v', 'adj', 'adv', 'interj', 'pron', 'conj', 'num', 'prep', 'det', 'part'];

/** Chinese that is about things, places and numbers rather than names. */
const ASKS_FOR_THING =
  /[这那请要给停转走点到去买杯瓶份加多辣糖酒茶饭粉肉汁车房码店器疼痛下等便票热站个机药]|^[一二两三四五六七八九十\d]./;

/** "I'm Grace" tells a name, "I'm scared" doesn't. */
function mayBeName(typed: string, text: string): boolean {
  if (TELLS_NAME.test(text)) return true;
  if (/\p{Script=Han}/u.test(typed))
    return (
      typed.length <= LONGEST_CHINESE_NAME &&
      !/[不没我你的了吗呢]/.test(typed) &&
      (!ASKS_FOR_THING.test(text) || /^(.)\1$/.test(typed)) &&
      !wordMeaning(typed, 'zh', ['n', 'v', 'adj'])
    );
  const isCapitalised = text !== typed && /^\p{Lu}/u.test(typed);
  // "Bill" asks for no bill here, and English words are known from food, too, such as "tom yum".
  const isAlone =
    text === typed &&
    (mayAnswerName(typed) || (/^\p{Lu}\p{Ll}+$/u.test(typed) && !wordMeaning(typed, 'en', ANY_KIND)));
  return isCapitalised || isAlone || !latinWords(typed).some(isEnglishWord);
}

const capitalised = (name: string): string =>
  name.replace(/(^|\s)\p{Ll}/gu, (letter) => letter.toUpperCase());

/** The learner's own word, in Thai if the bank has it. Names stay as they are. */
function ownWordIn(heard: Heard, thai: string, sound: string): OwnWord | null {
  const { text } = heard;
  const isLedUpTo = TELLS_NAME.test(text) || LEAD.test(text);
  if (/[?？]\s*$/.test(text) || isQuestion(heard) || (!isLedUpTo && wishIn(heard))) return null;
  if (heard.language === 'roman' && ASKS_IN_LATIN.test(heard.plain)) return null;
  if (!isLedUpTo && isInThai(heard) && lineThatSounds(sound)) return null;
  const typed = text
    .replace(/^i['’]?m\b/i, 'I am')
    .replace(/\bname['’]s\b/i, 'name is')
    .replace(LEAD, '')
    // "小雨，我是成都人"
    .replace(thai.includes('ชื่อ …') ? /[,，;；].*$/ : '', '')
    .replace(TAIL, '')
    .replace(/[\s\p{P}]+$/u, '');
  if (
    !/\p{L}/u.test(typed) ||
    typed.length > LONGEST_OWN_WORD ||
    typed.split(' ').length > 3 ||
    /[.!?。！？]/.test(typed)
  )
    return null;
  const name = { thai: capitalised(typed), typed: capitalised(typed) };
  const known = nameInThai(typed);
  if (known && !thai.includes('ชื่อ …')) return { thai: known, typed };
  if (thai.includes('ทีม …')) return name;
  if (thai.includes('ชื่อ …')) return mayBeName(typed, text) ? { ...name, thai: known ?? name.thai } : null;
  const kinds = thai.includes('ชอบ …') ? ['n', 'v'] : ['n'];
  const thing = wordMeaning(typed, typedIn(heard), kinds);
  const heardThing =
    thing ??
    (typed.length > 3 ? wordsThatSound(typed) : []).find(({ senses }) => senses[0].pos === 'n')?.thai;
  if (heardThing) return { thai: heardThing, typed };
  // Places may keep their Chinese name, but a clause is none.
  if (heard.language === 'chinese' && !mayBeName(typed, typed)) return null;
  // English words are no names, unless somebody writes them like one.
  const isCapitalised = text !== typed && name.typed === typed;
  return latinWords(typed).some(isEnglishWord) && !isCapitalised ? null : name;
}

function bestBy<Item>(items: Item[], rate: (item: Item) => number): { item: Item; rating: number } | null {
  const rated = items.map((item) => ({ item, rating: rate(item) }));
  return rated.reduce<(typeof rated)[0] | null>(
    (best, other) => (best && best.rating >= other.rating ? best : other),
    null,
  );
}

const POLITE = new RegExp(`ครับ|ค่ะ|คะ|\\b(?:${POLITE_IN_LATIN})\\b`, 'i');
const isPolite = (text: string): boolean => POLITE.test(text);

/** Tells answers apart that sound alike: by their letters, and by who says them how politely. */
function tieBreak(typed: string, thai: string): number {
  const hasSameLetters = bareThai(typed) === bareThai(thai);
  const mayBeSaid = [null, speakerOf([typed])].includes(speakerOf([thai]));
  const hasSameEnding = isPolite(typed) === isPolite(thai) && mayBeSaid;
  return (hasSameLetters ? 0.02 : 0) + (hasSameEnding ? 0.01 : 0);
}

/** From 0 to 1: how much it sounds like the answer. Somebody may add to it, or say only its beginning. */
function likenessTo(thai: string, sound: string): number {
  const answer = thaiKey(bareThai(thai) || thai);
  const like = likeness(sound, answer);
  if (answer.length > 4 && sound.startsWith(answer)) return Math.max(like, EXACT);
  return sound.length > 4 && answer.startsWith(sound) ? Math.max(like, NEAR) : like;
}

/** "Sam, and yours?" answers with "Sam". */
const AND_YOU =
  /[\s,，.。!！]+(?:and|what about|how about) you(?:rs|rself)?[\s?]*$|[\s,，.。!！]*(?:那?你呢|แล้วคุณล่ะ)(?:ครับ|คะ)?[\s?？]*$/i;

export function matchAnswer(step: Step, said: Heard): GivenAnswer | null {
  const answered = said.text.replace(AND_YOU, '');
  const heard = answered && answered !== said.text ? hear(answered) : said;
  const sound = soundOf(heard);
  const isThai = isInThai(heard);
  const closed = step.answers.filter((answer) => !hasGap(answer));
  const open = step.answers.find(hasGap);
  const typed = sentenceKey(heard.plain);
  const same = closed.find(([, en, zh]) =>
    [en, zh].some((sentence) => sentenceKey(plainText(sentence)) === typed),
  );
  if (same) return { answer: same, how: 'translated', gap: null, weight: CERTAIN };
  const closest = bestBy(closed, ([thai]) => likenessTo(thai, sound) + tieBreak(heard.text, thai));
  // English words may sound like Thai by chance.
  if (sound.length > 1 && closest && closest.rating >= (isThai ? EXACT : 0.95))
    return { answer: closest.item, how: 'exact', gap: null, weight: CERTAIN };
  const gap = open && ownWordIn(heard, open[0], sound);
  const isSaidInThai = isThai && open && sound.startsWith(thaiKey(open[0].split('…')[0]));
  if (gap && isSaidInThai)
    return { answer: open, how: /[ก-ฮ]/.test(gap.thai) ? 'exact' : 'translated', gap, weight: CERTAIN };
  const isNear = isThai && closest && closest.rating >= NEAR;
  if (isNear && (closed.length === 1 || weigh(closest.item, step, heard) > 0))
    return { answer: closest.item, how: 'near', gap: null, weight: closest.rating * CERTAIN };
  const heaviest = bestBy(closed, (answer) => weigh(answer, step, heard));
  if (heaviest && heaviest.rating >= LEAST_WEIGHT) {
    const isSaidSo = heard.language === 'thai' || (isThai && ownParts(heaviest.item, closed, heard) > 0);
    const how = isSaidSo ? 'near' : saysMore(heard, heaviest.item) ? 'shortened' : 'translated';
    return { answer: heaviest.item, how, gap: null, weight: heaviest.rating };
  }
  const clauses = heard.text
    .split(/[,，.。;；!！]+/)
    .filter((clause) => clause.trim())
    .slice(0, MOST_CLAUSES);
  if (!gap && clauses.length > 1) {
    // "Black coffee, no sugar"
    const parts = clauses.flatMap((clause) => matchAnswer(step, hear(clause)) ?? []);
    const part = parts.find((found) => !found.gap);
    return part ? { ...part, how: 'shortened' } : null;
  }
  return gap
    ? { answer: open, how: heard.language === 'thai' ? 'near' : 'translated', gap, weight: 1 }
    : null;
}
