// Course content is trusted: whatever breaks its rules stops the screen at once, with a message for its authors.
import type { I18nTextV3, LocaleV3 } from './types';

export class CourseV3ContractError extends Error {
  override name = 'CourseV3ContractError';

  constructor(message: string, details?: Record<string, unknown>) {
    const data = details ? ` ${JSON.stringify(details)}` : '';
    super(`course-v3 契约违规: ${message}${data}（数据未过 validate-v3-spec 校验？）`);
  }
}

export function contractViolation(message: string, details?: Record<string, unknown>): never {
  throw new CourseV3ContractError(message, details);
}

/** For whatever a card or a question refers to. */
export function requireEntity<T>(
  value: T | null | undefined,
  message: string,
  details?: Record<string, unknown>,
): T {
  return value ?? contractViolation(message, details);
}

export function i18nPick(text: I18nTextV3 | string | null | undefined, locale: LocaleV3): string {
  if (!text) return '';
  if (typeof text === 'string') return text;
  if (text[locale] === undefined) {
    contractViolation('I18nTextV3 缺少 locale 键', { locale, keys: Object.keys(text) });
  }
  return text[locale];
}

interface AnswerOption {
  isCorrect?: boolean;
  slug?: string;
  thai?: string;
  text?: Partial<I18nTextV3>;
}

interface ChoiceAboutWord {
  questionType: string;
  questionText: Partial<I18nTextV3>;
  options: AnswerOption[];
  targetSlug?: string;
  targetThai?: string;
}

/** Whether a question shows or plays the very word that is its right answer. */
export function isTargetLeakingAnswer({
  questionType,
  questionText,
  options,
  targetSlug,
  targetThai,
}: ChoiceAboutWord): boolean {
  if (questionType !== 'concept_choice' || !targetThai) return false;
  // A question that names the word asks about it openly.
  if (Object.values(questionText).some((text) => text.includes(targetThai))) return false;
  return options.some((option) => {
    if (!option.isCorrect) return false;
    if (option.slug !== undefined) return option.slug === targetSlug;
    if (option.thai) return option.thai === targetThai;
    return Object.values(option.text ?? {}).includes(targetThai);
  });
}
