import type { TFunction } from 'i18next';

import type { ToneBreakdownSyllable } from '@/features/words/types';
import { DOTTED_CIRCLE } from '@/ui/thai/glyphRules';

type Translate = TFunction<'dictionary', 'toneBreakdown'>;

/** Says how a syllable's tone follows from its letters. */
export function explainSyllableTone(syllable: ToneBreakdownSyllable, t: Translate): string {
  const className = t(`class.${syllable.consonantClass}`);
  const tone = t(`tone.${syllable.tone}`);
  if (syllable.classSource === 'special') return t('explain.special', { className, tone });
  const { toneMark } = syllable;
  const reasons = [
    explainClass(syllable, className, t),
    explainSyllableType(syllable, t),
    toneMark ? t('explain.toneMark', { mark: DOTTED_CIRCLE + toneMark }) : t('explain.noToneMark'),
  ];
  return `${reasons.filter(Boolean).join(' · ')} → ${tone}`;
}

function explainClass(
  { classSource, initial }: ToneBreakdownSyllable,
  className: string,
  t: Translate,
): string {
  const letter = initial.charAt(0);
  if (classSource === 'leading-h') return t('explain.leadingH', { className });
  if (initial === 'อย') return t('explain.leadingO', { className });
  if (classSource === 'boss') return t('explain.boss', { letter, className });
  return t('explain.initial', { letter, className });
}

function explainSyllableType(syllable: ToneBreakdownSyllable, t: Translate): string | null {
  const { syllableType, finalSound, vowelLength } = syllable;
  if (!syllableType) return null;
  const type = t(`syllableType.${syllableType}`);
  // Without a final sound only a short vowel makes a syllable dead.
  if (syllableType === 'dead' && !finalSound) {
    return t('explain.syllable', { type, detail: t('explain.vowel.short') });
  }
  const final = finalSound ? t('explain.final', { sound: finalSound }) : t('explain.noFinal');
  const vowel = vowelLength ? t('explain.joiner') + t(`explain.vowel.${vowelLength}`) : '';
  return t('explain.syllable', { type, detail: final + vowel });
}
