// ครับ, ค่ะ and คะ: who speaks, how that one says a sentence, and what is left of it without.
import { ownWords } from '../speech/ownWords';
import { asksInThai, hasQuestionWord, MENS_I } from '../thai/spokenWords';
import { typedThai } from '../thai/typedThai';
import { withoutToneMarks } from './readings';

export type Speaker = 'man' | 'woman' | null;

/** Many type คับ, which is also what clothes are that are too tight: คับไป. */
const KRAP = 'ครับ|คับ(?!(?:เกิน)?ไป)';

const MAN = new RegExp(
  `${KRAP}|(?:^|\\s)${MENS_I}|` +
    /\bkh?r[au][pb]\b|^(?:i am |i'm )?(?:a )?(?:man|male|guy|boy)\b|^(?:我是)?男(?!朋友|孩|厕)/.source,
  'i',
);
const WOMAN =
  /ค่ะ|คะ|ดิฉัน|\bkh?a+\b|^(?:i am |i'm )?(?:a )?(?:woman|female|girl|lady)\b|^(?:我是)?女(?![儿孩厕]|朋友)/i;

/** "I'm a woman": whoever says just this wants to be taught as one. */
export const tellsSpeaker = (plain: string): boolean =>
  /^(?:i am )?(?:an? )?(?:man|male|guy|boy|woman|female|girl|lady)$|^我?是?[男女](?:的|生|人|士|性)?$/.test(
    plain,
  );

/** Whoever asks about a polite word doesn't speak as such a one. */
const ASKS_ABOUT_WORD =
  /\bmean|\bexplain|\bthai word\b|\bdifference\b|\bwhen do\b|\bwhy\b|意思|讲解|怎么用|什么时候|为什么|区别|แปลว่า/i;

const plainlyTyped = (text: string): string => withoutToneMarks(text).replace(/^im\b/i, "I'm");

/** Men and women end their sentences differently: the last that tells counts. */
export function speakerOf(texts: string[]): Speaker {
  const telling = texts
    .map(plainlyTyped)
    .findLast((text) => MAN.test(text) !== WOMAN.test(text) && !ASKS_ABOUT_WORD.test(text));
  return telling === undefined ? null : MAN.test(telling) ? 'man' : 'woman';
}

/** Other things that women say with คะ: "tea or coffee?", "really?", "do!", "doctor!" */
const MAY_HAVE_HIGH = /หรือ|ห?รอ$|เหรอ$|[สซ]ิ$|ล่ะ$|^(?:คุณ|พี่|น้อง|แม่|พ่อ|ลุง|ป้า|น้า|ครู|อาจารย์|หมอ)\S{0,6}$/;

/** ชนะ, to win, ends so only by its letters. */
const SOFTENED = /(?<!ช)นะ$/;

const WITH_SPEAKER = new RegExp(`^(ดิฉัน|ฉัน|${MENS_I})?(.*)$`, 'su');
const SPEAKERS = new RegExp(`^(?:ดิฉัน|ฉัน|${MENS_I})+`);

/** A sentence of a man or a woman as either may say it. */
function forAnybody(thai: string): string {
  if (thai.includes('ครับ/')) return thai;
  const [, speaker, rest] = WITH_SPEAKER.exec(thai)!;
  const sentence = speaker && !/ฉัน|ผม/.test(rest) ? `ผม/ฉัน${rest}` : thai;
  return sentence.replace(/(?:ครับ|ค่ะ|คะ)$/, (_, at: number) => {
    const before = sentence.slice(0, at);
    return asksInThai(before) || SOFTENED.test(before) ? 'ครับ/คะ' : 'ครับ/ค่ะ';
  });
}

/** As one says it to strangers, whether a man or a woman: mostly without "I". */
export function politely(thai: string): string {
  const said = thai.replace(/^ฉัน(?=[ก-๙])/, '').replace(/(?<!ผม\/|สามีของ)ฉัน/g, 'ผม/ฉัน');
  const blank = /[a-z\d\p{Script=Han}]$/iu.test(said) ? ' ' : '';
  return said + blank + (asksInThai(said) || SOFTENED.test(said) ? 'ครับ/คะ' : 'ครับ/ค่ะ');
}

/** How this learner says it. As long as nobody knows, both ways stand in the sentence. */
export function asSaidBy(speaker: Speaker, line: string): string {
  const thai = forAnybody(line);
  if (!speaker) return thai;
  return ownWords(thai, speaker);
}

const ENDINGS = new RegExp(`ครับผม|${KRAP}|ค่ะ|คะ|จ้ะ`, 'g');

/** Without what only makes it polite, without the speaker and without blanks. */
export function bareThai(thai: string): string {
  return typedThai(thai)
    .replace(/[\s\p{P}]+/gu, '')
    .replace(ENDINGS, '')
    .replace(SPEAKERS, '');
}

/** What women often mix up in writing: ค่ะ for statements, คะ for questions. */
export function politeSlip(thai: string): 'slipSoft' | 'slipQuestion' | 'slipStatement' | null {
  const [, sentence, ending] = /^(.*)(ค่ะ|คะ)[\s\p{P}]*$/su.exec(thai) ?? [];
  if (!ending) return null;
  if (SOFTENED.test(sentence)) return ending === 'ค่ะ' ? 'slipSoft' : null;
  if (ending === 'ค่ะ') return asksInThai(sentence) ? 'slipQuestion' : null;
  const mayBeRight = hasQuestionWord(sentence) || MAY_HAVE_HIGH.test(sentence);
  return mayBeRight || !/[ก-ฮ]/.test(sentence) ? null : 'slipStatement';
}

export function withoutSlip(thai: string): string {
  const slip = politeSlip(thai);
  return slip ? thai.replace(/(?:ค่ะ|คะ)(?=[\s\p{P}]*$)/u, slip === 'slipStatement' ? 'ค่ะ' : 'คะ') : thai;
}
