import type { CourseV3QuestionType, CourseV3ChoiceOption } from '@/features/courseContent/cardTypes';
import { contractViolation, i18nPick, requireEntity } from '@/features/courseContent/contract';
import type { LocaleV3 } from '@/features/courseContent/types';
import type { QuestionVocabIndex } from '@/features/lessonKit/questions/types';
import { thaiDisplayForm } from '@/ui/thai/glyphRules';

/** The choice types whose options are Thai; the others offer meanings. */
export const THAI_OPTION_TYPES: ReadonlySet<string> = new Set<CourseV3QuestionType>([
  'meaning_to_thai',
  'audio_to_thai',
]);

export function optionDisplayText(
  option: CourseV3ChoiceOption,
  type: CourseV3QuestionType,
  vocabIndex: QuestionVocabIndex,
  locale: LocaleV3,
): string {
  const isThai = THAI_OPTION_TYPES.has(type);
  if (option.slug !== undefined) {
    const { slug } = option;
    const word = requireEntity(vocabIndex.get(slug), 'choice 选项 slug 未命中词汇池', { slug, type });
    return isThai ? word.thai : i18nPick(word.translations, locale);
  }
  if (!isThai) return i18nPick(option.text, locale);
  if (!option.thai) contractViolation('选泰语类 inline 选项缺 thai 字段', { type, optionId: option.id });
  return thaiDisplayForm(option.thai);
}

/** The feedback names an option as its tile did. */
export const optionLabel = optionDisplayText;
