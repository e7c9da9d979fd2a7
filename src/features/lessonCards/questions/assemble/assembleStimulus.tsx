import type { ReactNode } from 'react';

import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import { i18nPick } from '@/features/courseContent/contract';
import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { LocaleV3 } from '@/features/courseContent/types';
import { HeroCaption, HeroIpa, HeroThai, HeroTitle } from '@/features/lessonKit/frame/HeroText';
import { HeroAudio } from '@/features/lessonKit/questionKit/HeroAudio';
import type { QuestionDisplayPolicy } from '@/features/lessonKit/questions/displayPolicy';

import { slashedIpa } from '../choice/choiceStimulus';
import type { AssembleMaterial, AssembleType } from './assembleMaterial';

interface StimulusSource {
  type: AssembleType;
  material: AssembleMaterial;
  locale: LocaleV3;
  solved: boolean;
  policy: QuestionDisplayPolicy | null;
  /** Study sessions may show transcriptions before the answer. */
  showIpa: boolean;
}

/** What the learner builds, for the hero. No component, since the hero looks for the sound among the elements. */
export function assembleStimulus({
  type,
  material,
  locale,
  solved,
  policy,
  showIpa,
}: StimulusSource): ReactNode {
  const audio = (path: string) => (
    <HeroAudio path={path} locale={locale} label={chromeV3(locale).playQuestionAudio} autoPlay />
  );
  if (material.kind === 'word') {
    const { thai, ipa, translations, slug } = material.vocab;
    const thaiLine = <HeroThai text={thai} size="md" fit />;
    return (
      <>
        {policy?.showTranslation !== false && <HeroTitle>{i18nPick(translations, locale)}</HeroTitle>}
        {(policy?.showIpa || showIpa) && !solved && <HeroIpa>{slashedIpa(ipa)}</HeroIpa>}
        {policy?.showThaiHint && !solved && thaiLine}
        {audio(courseAudioAssetPath.vocab(slug))}
        {solved && (
          <>
            {thaiLine}
            <HeroIpa>{ipa}</HeroIpa>
          </>
        )}
      </>
    );
  }
  const { id, thai, ipa, translations } = material.sentence;
  const translation = i18nPick(translations, locale);
  return (
    <>
      {type === 'assemble_thai' && <HeroTitle>{translation}</HeroTitle>}
      {audio(courseAudioAssetPath.sentence(id))}
      {type === 'assemble_audio' && solved && (
        <>
          <HeroThai text={thai} size="sentence" />
          <HeroIpa>{ipa}</HeroIpa>
          <HeroCaption>{translation}</HeroCaption>
        </>
      )}
    </>
  );
}
