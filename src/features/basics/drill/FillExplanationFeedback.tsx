import type { TFunction } from 'i18next';

import { useTranslation } from '@/locales/i18n';
import { useTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';

import type { ConsonantExplanation, FillQuestion } from './types';

type Translate = TFunction<'basics'>;

function reasonOf({ toneMark, syllableType }: ConsonantExplanation, t: Translate): string {
  if (toneMark) return t('drill.reasonMark', { mark: thaiDisplayForm(toneMark) });
  return syllableType === 'live' ? t('drill.reasonLiveNoMark') : t('drill.reasonDeadNoMark');
}

/** Chinese punctuation in all languages. */
export function explainFill({ explanation, answerId }: FillQuestion, t: Translate): string {
  if (explanation.kind === 'vowel') {
    return `${t('drill.vowelExplain', { ipa: explanation.ipa, vowel: explanation.answerIpa })}。`;
  }
  const { sound, tone, possibleClasses, excluded, answerClass, sameClassLetters } = explanation;
  const clauses = [
    t('drill.fillExplainClass', {
      sound,
      tone: t(`tones.${tone}`),
      reason: reasonOf(explanation, t),
      class: possibleClasses.join(' / '),
    }),
  ];
  if (excluded.length > 0) clauses.push(t('drill.fillExplainNotOther', { letters: excluded.join(' ') }));
  const byClass = `${clauses.join('，')}。`;
  if (sameClassLetters.length < 2) return byClass;
  const pick = t('drill.fillExplainPick', {
    class: answerClass,
    letters: sameClassLetters.join(' '),
    answer: answerId,
  });
  return `${byClass}${pick}。`;
}

/** Why the answer is what it is. */
export function FillExplanationFeedback({ question }: { question: FillQuestion }) {
  const { t } = useTranslation('basics');
  const { on } = useTonal();
  return (
    <Text testID="basics-fill-explanation" style={{ fontSize: 15, lineHeight: 24, color: on }}>
      {explainFill(question, t)}
    </Text>
  );
}
