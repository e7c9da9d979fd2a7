import type { ReactNode } from 'react';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { HeroIpa, HeroThai, HeroTitle } from '@/features/lessonKit/frame/HeroText';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import type { QuestionDisplayPolicy } from '@/features/lessonKit/questions/displayPolicy';

import type { ChoiceMaterial, ChoiceType } from './choiceMaterial';

interface StimulusSource {
  type: ChoiceType;
  material: ChoiceMaterial;
  locale: LocaleV3;
  solved: boolean;
  policy: QuestionDisplayPolicy | null;
  /** Study sessions may show transcriptions before the answer. */
  showIpa: boolean;
}

/** Whether the learner has nothing but the sound to go by. */
export function isHeardOnly({ type, policy, showIpa }: Pick<StimulusSource, 'type' | 'policy' | 'showIpa'>) {
  if (type !== 'audio_to_thai' && type !== 'audio_to_tone') return false;
  return policy ? !policy.showThai && !policy.showIpa : !showIpa;
}

/** As dictionaries write it. A word may lack its reading. */
export const slashedIpa = (ipa: string) => (ipa ? `/${ipa}/` : '');

/** What the question is about, for its hero. No component, since the hero looks for the sound among the elements. */
export function choiceStimulus({
  type,
  material: { target, phrase, sentence, isLeaking },
  locale,
  solved,
  policy,
  showIpa,
}: StimulusSource): ReactNode {
  const texts = chromeV3(locale);
  const audio = (path: string, label = texts.playQuestionAudio) => (
    <HeroAudio path={path} locale={locale} label={label} autoPlay />
  );
  const targetAudio = target && audio(courseAudioAssetPath.vocab(target.slug));
  const targetIpa = target && <HeroIpa>{slashedIpa(target.ipa)}</HeroIpa>;
  const targetThai = <HeroThai text={target?.thai ?? ''} size="lg" fit />;

  switch (type) {
    case 'thai_to_meaning':
      return (
        <>
          {policy?.showThai !== false && targetThai}
          {(policy ? policy.showIpa : showIpa || solved) && targetIpa}
          {targetAudio}
        </>
      );
    case 'meaning_to_thai':
      return (
        <>
          {target && policy?.showTranslation !== false && (
            <HeroTitle>{i18nPick(target.translations, locale)}</HeroTitle>
          )}
          {(policy?.showIpa || showIpa) && !solved && targetIpa}
          {targetAudio}
          {target && solved && (
            <>
              <HeroThai text={target.thai} size="md" fit />
              <HeroIpa>{target.ipa}</HeroIpa>
            </>
          )}
        </>
      );
    case 'audio_to_thai':
    case 'audio_to_tone':
      return (
        <>
          {targetAudio}
          {policy?.showThai && targetThai}
          {(policy ? policy.showIpa : showIpa) && targetIpa}
        </>
      );
    case 'concept_choice':
      return (
        <>
          {target && !isLeaking && targetThai}
          {!isLeaking && targetAudio}
          {phrase && audio(courseAudioAssetPath.phrase(phrase.id))}
        </>
      );
    case 'sentence_to_meaning':
      return (
        sentence && (
          <>
            <HeroThai text={sentence.thai} size="sentence" />
            {solved && <HeroIpa>{slashedIpa(sentence.ipa)}</HeroIpa>}
            {audio(courseAudioAssetPath.sentence(sentence.id), texts.playSentenceAudio)}
          </>
        )
      );
  }
}
