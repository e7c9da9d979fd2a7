import { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { CourseV3QuestionOf, ThaiReading } from '@/features/courseContent/cardTypes';
import { i18nPick, requireEntity } from '@/features/courseContent/contract';
import type { CourseUnitV3, LocaleV3, SpokenTextV3 } from '@/features/courseContent/types';
import type { QuestionVocabIndex } from '@/features/lessonKit/questions/types';
import {
  resolveTrainerParagraph,
  type TrainerArtifacts,
} from '@/features/lessonKit/trainers/trainerSentences';

/** What the learner is to say. */
export interface SpeechRepeatTarget extends ThaiReading {
  translation?: string;
  /** Of a paragraph. */
  parts?: (ThaiReading & { source: 'inline' | 'trainer' })[];
  /** One for a paragraph's part, else one alone. */
  audioPaths: string[];
}

interface TargetSources {
  unit: Pick<CourseUnitV3, 'practicalPhrases' | 'sentences'>;
  vocabIndex: QuestionVocabIndex;
  trainerArtifacts: TrainerArtifacts;
  locale: LocaleV3;
}

type SpeechRepeat = CourseV3QuestionOf<'speech_repeat'>;

/** The first reference that the question has decides, even when it leads nowhere. */
function findText(
  { targetSlug, phraseId, sentenceId }: SpeechRepeat,
  { unit, vocabIndex }: TargetSources,
): { ref: string; text?: SpokenTextV3; audioPath: string } {
  if (targetSlug) {
    return {
      ref: targetSlug,
      text: vocabIndex.get(targetSlug),
      audioPath: courseAudioAssetPath.vocab(targetSlug),
    };
  }
  if (phraseId) {
    return {
      ref: phraseId,
      text: unit.practicalPhrases?.find(({ id }) => id === phraseId),
      audioPath: courseAudioAssetPath.phrase(phraseId),
    };
  }
  const ref = sentenceId ?? '(none)';
  return {
    ref,
    text: unit.sentences?.find(({ id }) => id === sentenceId),
    audioPath: courseAudioAssetPath.sentence(ref),
  };
}

export function resolveSpeechTarget(question: SpeechRepeat, sources: TargetSources): SpeechRepeatTarget {
  if (question.trainerParagraph) {
    const paragraph = resolveTrainerParagraph(question.trainerParagraph.parts, sources.trainerArtifacts);
    const pathOf = { trainer: courseAudioAssetPath.trainer, inline: courseAudioAssetPath.inlinePhrase };
    return { ...paragraph, audioPaths: paragraph.parts.map(({ thai, source }) => pathOf[source](thai)) };
  }
  const { ref, text, audioPath } = findText(question, sources);
  const { thai, ipa, translations } = requireEntity(text, 'speech_repeat 引用未命中素材池', {
    questionId: question.id,
    ref,
  });
  return { thai, ipa, translation: i18nPick(translations, sources.locale), audioPaths: [audioPath] };
}
