// Who or what a clause tells of, as far as one has to know it to put it beside another one.
import { findWord } from '../../content/wordBank';
import { segmentThai } from '../../speech/segmentThai';
import { asksInThai } from '../../thai/spokenWords';
import type { GlossLanguage } from '../glosses';
import { feelings, weathers } from './parts/states';

const OWNED = '(?:[Mm]y|[Yy]our|[Hh]is|[Hh]er|[Oo]ur|[Tt]heir|[Tt]he|[Tt]his|[Tt]hat|[Tt]hese|[Tt]hose)';
const VERB =
  'is|are|was|were|has|have|had|can|could|will|would|must|do|does|did|wants?|needs?|likes?|loves?|lives?|works?|speaks?|' +
  "came|went|said|hurts?|isn't|aren't|can't|doesn't|don't|didn't|won't|cooks?|eats?|drinks?|[a-z]+(?:s|ed)";
/** "My wife is tired" tells of a wife, not of a "wife is". */
const NAME = '(?!(?:is|are|was|were|has|have|had|can|will|must|do|does|did)\\b)\\w+';
const ENGLISH = new RegExp(
  '^(?:(?:[Ii]|[Yy]ou|[Hh]e|[Ss]he|[Ii]t|[Ww]e|[Tt]hey|[Tt]here|[Nn]obody|[Nn]o one|[Ee]verybody|[Ee]veryone)\\b|[Tt]h(?:is|at|ese|ose)(?= (?:is|are|was|were)\\b)|' +
    `(?:${OWNED} (?:${NAME} )?${NAME}|\\p{Lu}\\p{Ll}+)(?= (?:${VERB})(?![\\w'])|'s ))`,
  'u',
);
/** Behind 我 they are somebody else. */
const MY_PEOPLE = '妻|丈|老|太太|儿|女|爸|妈|父|母|哥|姐|弟|妹|朋|男';
const CHINESE = new RegExp(`^(?:[我你他她它]们?)(?![的们]|${MY_PEOPLE}|家|手机|头|肚|腿|牙|喉|胃)`);

/** Empty where nobody is named, or nobody that can be told from the rest. */
export const subjectOf = (clause: string, language: GlossLanguage): string =>
  (language === 'en' ? ENGLISH : CHINESE).exec(clause)?.[0] ?? '';

const OF_OTHERS = {
  en: /^(?!(?:I|we|there|my (?:name|head|stomach|leg|back|tooth|throat|arm|foot|hand))\b)./i,
  zh: new RegExp(`^(?:[你他她它这那]|我(?:的|${MY_PEOPLE}))`),
};
const OF_ME = { en: /^I\b/i, zh: /^我$/ };

export const PRONOUN = /^(?:พวกเขา|ฉัน|เรา|คุณ|เขา|เธอ)(?!ของ)/;
const SAYS_SORRY = /^(?:ขอ|เสียใจ|ยินดี)/;

const REQUESTS = /^(?:ช่วย|ขอ(?!โทษ|ง|บ)|อย่า|เชิญ|กรุณา|เก็บเงิน|เอา|ไม่เอา|ไม่ใส่)|(?:หน่อย|ด้วย|เถอะ)$/;

/** It asks for nothing. */
export const isStatement = (thai: string): boolean => !REQUESTS.test(thai) && !asksInThai(thai);

const BEFORE_VERBS = /^(?:ไม่|กำลัง|จะ|เคย|เพิ่ง|ยัง|ต้อง|อยาก|ควร)/;

/** What one does or how one is. Things stand for themselves: หนังสือเดินทางหาย. */
function lacksSubject(thai: string): boolean {
  if (/ฉัน|เรา/.test(thai) || PRONOUN.test(thai) || SAYS_SORRY.test(thai) || !isStatement(thai)) return false;
  const word = findWord(segmentThai(thai)[0]?.text ?? '');
  return BEFORE_VERBS.test(thai) || ['v', 'adj'].includes(word?.senses[0].pos ?? '');
}

/** Thais leave "I" out, but not behind what somebody else does: "My wife is Thai, I'm German". */
export function namingMe(thai: string, clause: string, before: string, language: GlossLanguage): string {
  const [subject, other] = [clause, before].map((text) => subjectOf(text.trim(), language));
  const told = language === 'zh' ? before.trim() : other;
  const isMe = OF_ME[language].test(subject) && told !== '' && OF_OTHERS[language].test(told);
  return isMe && lacksSubject(thai) ? `ฉัน${thai}` : thai;
}

/** Of a thing or the weather, and not of oneself. */
export const isOfThings = (thai: string): boolean =>
  weathers.some(([weather]) => thai.includes(weather)) ||
  !feelings.some(([feeling]) => thai.includes(feeling));
