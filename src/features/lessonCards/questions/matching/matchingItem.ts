import {
  courseAudioAssetPath,
  courseV3LetterItemAudioPath,
} from '@/features/courseContent/assets/audioPaths';
import type { MatchingItem as MatchingRecord } from '@/features/courseContent/cardTypes';
import { i18nPick, requireEntity } from '@/features/courseContent/contract';
import type { LocaleV3 } from '@/features/courseContent/types';
import type { QuestionVocabIndex } from '@/features/lessonKit/questions/types';

export interface MatchingItem {
  id: string;
  thai: string;
  ipa: string;
  meaning: string;
  /** Only of words of the unit. */
  slug?: string;
  imageUrl?: string;
}

export function hydrateMatchingItem(
  item: MatchingRecord,
  index: number,
  vocabIndex: QuestionVocabIndex,
  locale: LocaleV3,
): MatchingItem {
  if (item.slug === undefined) {
    const { id, thai, ipa, translations } = item;
    return { id: id || `inline-${index}`, thai, ipa, meaning: i18nPick(translations, locale) };
  }
  const { slug } = item;
  const word = requireEntity(vocabIndex.get(slug), 'matching item slug 未命中词汇池', { slug });
  const { thai, ipa, translations, imageUrl } = word;
  return { id: slug, slug, thai, ipa, meaning: i18nPick(translations, locale), imageUrl };
}

export function matchingAudioPath({ slug, thai }: MatchingItem): string {
  if (slug !== undefined) return courseAudioAssetPath.vocab(slug);
  return courseV3LetterItemAudioPath(thai) ?? courseAudioAssetPath.inlinePhrase(thai);
}

/** Letters for which a phone's cell has room beside a picture. */
const ROOM_BESIDE_PICTURE = 8;
const SMALLEST_MEANING = 13;

/** Smaller where a word like "refrigerator", which can't be broken, would run out of its cell. */
export function meaningSizeBesidePicture(meaning: string, size: number): number {
  const longest = Math.max(0, ...(meaning.match(/[a-z'-]+/gi) ?? []).map((word) => word.length));
  if (longest <= ROOM_BESIDE_PICTURE) return size;
  return Math.max(SMALLEST_MEANING, Math.floor((size * ROOM_BESIDE_PICTURE) / longest));
}
