// Two statements joined by a word, as a Thai would join them: "I like it but it's too expensive". Each half has to be
// understood by itself. Where it isn't clear what a "not" or a "said" reaches over, nothing is said rather than something wrong.
import type { GlossLanguage } from '../glosses';
import { isStatement, namingMe, PRONOUN, subjectOf } from './subjects';

type Joint = 'and' | 'then' | 'but' | 'so' | 'because';

/** Give the Thai for one clause, or for what may be joined again; null unless it is understood. */
interface Readers {
  clause: (text: string) => string | null;
  all: (text: string) => string | null;
}

/** Who joins more tells a story. */
const MOST_JOINTS = 3;

interface Split {
  first: string;
  joint: Joint;
  second: string;
}

interface Joined {
  first: string;
  second: string;
  /** Both tell of the same, so that it is named once. */
  isSame: boolean;
  /** "I bought a shirt and it's too small": not I. */
  isAboutIt: boolean;
}

const JOINTS = {
  en: /[,;]?\s+(and then|and also|and so(?! on)|and(?! so\b)|but|so(?! (?:on|far|that|much|many)\b)|because|then)\s+/gi,
  zh: /[，,；;\s]*(?:(但是|可是|不过|(?<!不)但|所以|因此|而且|并且|然后|因为)[，,\s]*|也(?=[不没]))|[，,\s]+也/g,
};
const MEANING = new Map<string, Joint>([
  ['and then', 'then'],
  ['then', 'then'],
  ['but', 'but'],
  ['so', 'so'],
  ['and so', 'so'],
  ['because', 'because'],
  ['但是', 'but'],
  ['可是', 'but'],
  ['不过', 'but'],
  ['但', 'but'],
  ['所以', 'so'],
  ['因此', 'so'],
  ['然后', 'then'],
  ['因为', 'because'],
]);

const splitsOf = (text: string, language: GlossLanguage): Split[] =>
  [...text.matchAll(JOINTS[language])].map((found) => ({
    first: text.slice(0, found.index).replace(/^\s*(?:虽然|因为)/, ''),
    joint: MEANING.get((found[1] ?? '').toLowerCase()) ?? 'and',
    second: text.slice(found.index + found[0].length),
  }));

const PRONOUN_TYPED = /^(?:I|you|he|she|it|we|they|there|)$/i;
/** It needs no subject, or has it behind its first word. */
const ASKS =
  /^(?:please|let's|let us|what|where|when|who|why|how|which)\b|^(?:do|does|did|can|could|will|would|is|are|may|shall)(?:n't)? (?:I|you|he|she|it|we|they|there|this|that|the|my|your|anybody|anyone)\b|\bplease\W*$/i;
/** What follows may be what somebody said or wants others to do. */
const REPORTS =
  /\b(?:sa(?:y|ys|id)|tells?|told|think|thinks|thought|kn[eo]ws?|ask(?:s|ed)?|hopes?|if|that|who|let|makes?|made|want(?:s|ed)? (?:you|him|her|me|them|us))\b/i;
const DENIES = /\b(?:not|never|no|cannot)\b|n't\b/i;
const DENIES_VERB =
  /\b(?:do|does|did|can|could|will|would|must|should|ca|wo)(?:n't| not)\b|\b(?:cannot|never)\b/i;
/** These start anew, whatever was denied before. */
const NEW_VERB = /^(?:needs?|wants?|have to|has to|must|am|is|are|was|were|feels?|can|will)\b/i;

/** "Speaks Thai" with its subject; null where it isn't clear whose it is, or whether it is denied as well. */
function completed({ first, joint, second }: Split, subject: string): string | null {
  const rest = first.slice(subject.length).trim();
  // "It's cold, so close the window" asks somebody to.
  if (joint === 'because' || joint === 'so' || REPORTS.test(rest)) return null;
  const [, no, what] = /^(not|no) (.+)/i.exec(second) ?? [];
  const verb = /^(?:(?:want|like|love|need|have)s? to|\w+)/.exec(rest)?.[0];
  // "I drink coffee but not tea", "I have time but no money"
  if (no && verb) return no === 'no' ? `${subject} ${verb} no ${what}` : `${subject} do not ${verb} ${what}`;
  const isDenied = DENIES_VERB.test(rest) && !DENIES.test(second) && !NEW_VERB.test(second);
  // A single word may be a thing as well as a verb.
  return (isDenied && joint !== 'but') || !/\s/.test(second.trim()) ? null : `${subject} ${second}`;
}

/** "My son can't" doesn't say what, nor does "and you?": it is what the first half tells of. */
function withVerb({ first, second }: Split, subject: string): string | null {
  if (/^you\W*$/i.test(second)) return 'and you?';
  if (!/(?:can't|cannot|don't|doesn't|didn't|won't)$/.test(second.trim())) return second;
  return REPORTS.test(first)
    ? null
    : `${second} ${first.slice(subject.length).replace(/^ (?:can|will|did) /, ' ')}`;
}

function joinedEnglish(split: Split, { clause, all }: Readers): Joined | null {
  const first = clause(split.first);
  if (!first) return null;
  const subject = subjectOf(split.first, 'en');
  const other = subjectOf(split.second, 'en');
  const hasNone = other === '' && !ASKS.test(split.second) && !/^you\W*$/i.test(split.second);
  if (ASKS.test(split.first) && (hasNone || split.joint === 'because')) return null;
  // "Turn left and go straight" names nobody, but somebody "speaks Thai".
  if (subject === '' && hasNone && /^[a-z]+s\b/.test(split.second)) return null;
  // "Every day but Monday"
  if (
    split.joint === 'but' &&
    hasNone &&
    /\b(?:every\w*|all|any\w*|nobody|nothing|no one)\b/i.test(split.first)
  )
    return null;
  const isLeftOut = subject !== '' && hasNone;
  const text = isLeftOut ? completed(split, subject) : withVerb(split, subject);
  const second = text && all(text);
  if (!second) return null;
  const isSame = isLeftOut || subject.toLowerCase() === other.toLowerCase();
  const who = isSame && !PRONOUN_TYPED.test(subject) ? clause(subject) : null;
  return {
    first,
    second:
      who && second.startsWith(who) ? second.slice(who.length) : namingMe(second, text, split.first, 'en'),
    isSame: isSame && !/^there$/i.test(subject),
    isAboutIt: /^it$/i.test(other) && /^(?:I|you|he|she|we|they)$/i.test(subject),
  };
}

const ASKS_OTHERS = /[请帮给别叫让吗呢]|^不要|吧$/;

function joinedChinese({ first, second }: Split, { clause, all }: Readers): Joined | null {
  const [subject, other] = [subjectOf(first, 'zh'), subjectOf(second, 'zh')];
  // 我因为…… goes on behind the reason.
  const said = subject === first ? null : clause(first);
  if (!said) return null;
  const alone = all(second);
  // "说泰语" alone asks somebody to speak Thai.
  const isWhole = alone !== null && (isStatement(alone) || ASKS_OTHERS.test(second));
  const found = isWhole ? alone : subject && !other ? all(subject + second) : null;
  if (!found) return null;
  return {
    first: said,
    second: namingMe(found, second, first, 'zh'),
    isSame: subject !== '' && (other === '' || other === subject),
    isAboutIt: false,
  };
}

/** Nothing has to stand for "it". */
const NEEDS_NO_IT = /^(?:ฝน|หิมะ|ลม|อากาศ|ตอนนี้|วัน|ดึก|สาย|มัน)/;

/** Beside others, "you" is always the same word, and nobody is only a woman's "I". */
const alike = (thai: string): string => thai.replace(/รักเธอนะ$/, 'รักคุณ').replace(/^ดิฉัน/, 'ฉัน');

function asOneSentence({ first, second, isSame, isAboutIt }: Joined, joint: Joint): string | null {
  const one = alike(first).replace(/นะ$/, '');
  const next = isSame ? alike(second).replace(PRONOUN, '') : alike(second);
  if (joint === 'because') return isStatement(next) ? `${one}เพราะ${next}` : null;
  if (joint === 'but') return isStatement(one) ? `${one} แต่${next}` : null;
  // One asks for something after a blank: มือถือเสีย ช่วยหน่อยได้ไหม.
  if (!isStatement(one) || !isStatement(next) || next.endsWith('นะ')) return `${one} ${next}`;
  if (joint === 'then') return `${one} แล้วก็${next}`;
  if (joint === 'and' && isAboutIt) return `${one} ${NEEDS_NO_IT.test(next) ? '' : 'มัน'}${next}`;
  if (joint === 'and') return /^วัน|(?:แล้ว|อยู่)$/.test(one) ? `${one} ${next}` : `${one}และ${next}`;
  const [who] = PRONOUN.exec(next) ?? [''];
  // It comes of the first, whether it goes on just now or not.
  return who || isSame ? `${one} ${who}ก็เลย${next.slice(who.length).replace(/^กำลัง/, '')}` : `${one} ${next}`;
}

/** Null unless both halves are understood, and go together. */
export function joinedIntoThai(text: string, language: GlossLanguage, readers: Readers): string | null {
  const splits = splitsOf(text.trim().replaceAll('’', "'"), language);
  if (splits.length > MOST_JOINTS) return null;
  for (const split of splits) {
    const joined = language === 'en' ? joinedEnglish(split, readers) : joinedChinese(split, readers);
    const thai = joined && asOneSentence(joined, split.joint);
    if (thai) return thai;
  }
  return null;
}
