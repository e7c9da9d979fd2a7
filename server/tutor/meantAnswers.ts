// Which answer of a scene somebody means who says it in other words, or who answers another question.
import { wordsNamedIn } from './answerQuestion';
import { contentWords, cueWeight, placeNamed } from './cues';
import { denies } from './denial';
import { hear, type Heard, isInThai } from './hear';
import { intoThai } from './intoThai';
import { CERTAIN, type GivenAnswer, matchAnswer, TELLING } from './matchAnswer';
import { isPlaying, type Now } from './play';
import type { Step } from './types';
import type { Wish } from './wishes';

/** "Can not" alone would turn "I can't eat peanuts" into whatever else one can't eat. */
const namesWhatItDenies = (cue: string): boolean =>
  (/\S \S/.test(cue) && contentWords(cue).length > 0) || /[不没无](?!喜欢$)../.test(cue);

/** An answer that names its thing. "Yes" or "with" would fit too many questions. */
export function namedAnswer({ heard }: Now, step: Step): GivenAnswer | null {
  const given = matchAnswer(step, heard);
  if (!given || given.weight >= CERTAIN) return given;
  const [thai, , , extras] = given.answer;
  const cues = (extras?.cues ?? '').split('|');
  if (given.gap || cueWeight(cues.join('|'), heard) === 0) return null;
  // "No sugar" is an order, "not too short" may mean anything.
  const denials = cues.filter((cue) => denies(cue) && namesWhatItDenies(cue));
  if (denies(heard.plain)) return cueWeight(denials.join('|'), heard) > 0 ? given : null;
  const words = contentWords(heard.plain);
  const isNamed =
    wordsNamedIn(heard).some((word) => word.thai !== 'ชอบ' && thai.includes(word.thai)) ||
    (words.length > 0 && words.every((word) => cues.includes(word))) ||
    cues.some((cue) => /\S \S|\p{Script=Han}{2}/u.test(cue) && cue === heard.plain);
  return isNamed || given.weight >= TELLING ? given : null;
}

/** An order or a wish that fits another question of the scene, and fits it better. */
export function answerToOther(now: Now, weight: number): { index: number; given: GivenAnswer } | null {
  const { scene, step } = now;
  let best: ReturnType<typeof answerToOther> = null;
  // In small talk they are about oneself: "more rice" doesn't tell what one likes.
  if (!isPlaying(now) && !/\b(?:i|my|me)\b|我|ผม|ฉัน|ชื่อ/.test(now.heard.plain)) return null;
  for (const [index, other] of (scene?.steps ?? []).entries()) {
    const given = other === step ? null : namedAnswer(now, other);
    if (given && given.weight > Math.max(weight, best?.given.weight ?? 0)) best = { index, given };
  }
  return best;
}

/** A yes or no in whatever words, "the first one" or "the second". */
export function plainAnswer(step: Step, heard: Heard, wish: Wish | null): GivenAnswer | null {
  const chosen = step.answers[placeNamed(heard)];
  if (chosen) return { answer: chosen, how: 'translated', gap: null, weight: TELLING };
  const given = wish === 'yes' || wish === 'no' ? matchAnswer(step, hear(wish)) : null;
  return given && { ...given, how: isInThai(heard) ? 'near' : 'translated' };
}

/** "My girlfriend is Thai" says more than that there is one. */
export function inOwnWords({ heard, question }: Now, given: GivenAnswer): GivenAnswer {
  const said = given.weight < CERTAIN && !given.gap ? intoThai(heard, question.locale) : null;
  if (!said) return given;
  return { ...given, answer: [said.thai, said.translation, said.translation, given.answer[3]] };
}
