import type { TFunction } from 'i18next';

import { useTranslation } from '@/locales/i18n';
import { type AppLocale, useLocaleStore } from '@/locales/localeStore';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';

import type { ConsonantExplanation, FillQuestion } from './types';

type Translate = TFunction<'basics'>;

function reasonOf({ toneMark, syllableType }: ConsonantExplanation, t: Translate): string {
  if (toneMark) return t('drill.reasonMark', { mark: thaiDisplayForm(toneMark) });
  return syllableType === 'live' ? t('drill.reasonLiveNoMark') : t('drill.reasonDeadNoMark');
}

/** Clauses that Chinese joins are sentences of their own in English. */
function punctuate(sentences: string[][], locale: AppLocale): string {
  if (locale === 'en') return `${sentences.flat().join('. ')}.`;
  return `${sentences.map((clauses) => clauses.join('，')).join('。')}。`;
}

export function explainFill(
  { explanation, answerId }: FillQuestion,
  t: Translate,
  locale: AppLocale,
): string {
  if (explanation.kind === 'vowel') {
    const { ipa, answerIpa } = explanation;
    return punctuate([[t('drill.vowelExplain', { ipa, vowel: answerIpa })]], locale);
  }
  const { sound, tone, possibleClasses, excluded, answerClass, sameClassLetters } = explanation;
  const byClass = [
    t('drill.fillExplainClass', {
      sound,
      tone: t(`tones.${tone}`),
      reason: reasonOf(explanation, t),
      class: possibleClasses.join(' / '),
    }),
  ];
  if (excluded.length > 0) byClass.push(t('drill.fillExplainNotOther', { letters: excluded.join(' ') }));
  if (sameClassLetters.length < 2) return punctuate([byClass], locale);
  const pick = t('drill.fillExplainPick', {
    class: answerClass,
    letters: sameClassLetters.join(' '),
    answer: answerId,
  });
  return punctuate([byClass, [pick]], locale);
}

/** Why the answer is what it is. */
export function FillExplanationFeedback({ question }: { question: FillQuestion }) {
  const { t } = useTranslation('basics');
  const locale = useLocaleStore((state) => state.locale);
  const { on } = useTonal();
  return (
    <Text testID="basics-fill-explanation" style={{ fontSize: 15, lineHeight: 24, color: on }}>
      {explainFill(question, t, locale)}
    </Text>
  );
}
