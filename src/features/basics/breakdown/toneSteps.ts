/** Puts into words why a syllable has its tone, and which rules say so. */
import type { TFunction } from 'i18next';

import { DOTTED_CIRCLE } from '@/ui/thai/glyphRules';

import type { RelatedRuleLink, ThaiToneRow } from './types';

export type BasicsTexts = TFunction<'basics'>;

const isLeadingO = ({ initial }: ThaiToneRow) => initial === 'อย';

const markText = (mark: string) => DOTTED_CIRCLE + mark;

function syllableTypeText({ syllableType, vowelLength }: ThaiToneRow, t: BasicsTexts): string | null {
  if (!syllableType) return null;
  const type = t(`search.${syllableType}`);
  if (!vowelLength) return type;
  return `${type} · ${t(vowelLength === 'short' ? 'toneRules.shortSyllable' : 'toneRules.longSyllable')}`;
}

/** What decides the tone, one after another. A special reading has no reasons. */
export function steps(row: ThaiToneRow, t: BasicsTexts): string[] {
  if (row.classSource === 'special') return [];
  const { initial, consonantClass, finalConsonant, finalLetterClass, toneMark } = row;
  const found: (string | null)[] = [t('search.stepInitial', { letter: initial, class: consonantClass })];
  if (!finalConsonant) found.push(t('search.stepNoFinal'));
  else if (finalLetterClass) {
    found.push(t('search.stepFinal', { letter: finalConsonant, class: finalLetterClass }));
  }
  if (toneMark) found.push(t('search.stepToneMark', { mark: markText(toneMark) }));
  found.push(syllableTypeText(row, t));
  return found.filter((step) => step !== null);
}

/** Where the class comes from, if not from the letter itself. */
export function classNote(row: ThaiToneRow, t: BasicsTexts): string | null {
  switch (row.classSource) {
    case 'leading-h':
      return t('search.classSourceLeadingH');
    case 'boss':
      return t('search.classSourceBoss', { class: row.consonantClass });
    case 'special':
      return t('search.classSourceSpecial');
    default:
      return isLeadingO(row) ? t('search.classSourceLeadingO') : null;
  }
}

function leadingLetterRule(row: ThaiToneRow, t: BasicsTexts): RelatedRuleLink[] {
  const leadingO = isLeadingO(row) ? 'leadingO' : null;
  const rule = row.classSource === 'leading-h' ? 'leadingH' : leadingO;
  if (!rule) return [];
  return [
    {
      key: rule,
      target: { tab: 'rules', rule },
      label: t(`rules.items.${rule}.desc`),
      caption: `${t('filters.rules')} · ${t(`rules.items.${rule}.title`)}`,
    },
  ];
}

function liveOrDeadRule(row: ThaiToneRow, isLive: boolean, t: BasicsTexts): RelatedRuleLink {
  const withoutFinal = () =>
    `${t('toneRules.noFinal')} · ${t(isLive ? 'toneRules.longSpecial' : 'toneRules.shortVowel')}`;
  const withFinal = () => t(row.finalLetterClass === 'C1' ? 'toneRules.finalC1' : 'toneRules.finalOther');
  const condition = row.finalConsonant ? withFinal() : withoutFinal();
  const label = `${condition} → ${t(isLive ? 'toneRules.live' : 'toneRules.dead')}`;
  return {
    key: `liveDead:${label}`,
    target: { tab: 'tones', rule: 'liveDead' },
    label,
    caption: `${t('filters.tones')} · ${t('toneRules.liveDeadTitle')}`,
  };
}

function toneRule(row: ThaiToneRow, t: BasicsTexts): RelatedRuleLink {
  const { consonantClass, toneMark } = row;
  const tone = t(`tones.${row.tone}`);
  const rule = toneMark ? 'marked' : 'unmarked';
  const label = toneMark
    ? t('search.ruleMarked', { class: consonantClass, mark: markText(toneMark), tone })
    : t('search.ruleUnmarked', { class: consonantClass, type: syllableTypeText(row, t), tone });
  return {
    key: `${rule}:${label}`,
    target: { tab: 'tones', rule },
    label,
    caption: `${t('filters.tones')} · ${t(`toneRules.${rule}Title`)}`,
  };
}

/** The rules that the syllables follow, each once. */
export function relatedRules(rows: readonly ThaiToneRow[], t: BasicsTexts): RelatedRuleLink[] {
  const links = rows.flatMap((row) => {
    const leading = leadingLetterRule(row, t);
    if (row.classSource === 'special' || !row.syllableType) return leading;
    return [...leading, liveOrDeadRule(row, row.syllableType === 'live', t), toneRule(row, t)];
  });
  return links.filter((link, index) => links.findIndex(({ key }) => key === link.key) === index);
}
