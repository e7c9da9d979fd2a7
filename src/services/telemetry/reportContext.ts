/** What a content report says about the step of a lesson that it complains about. */
export interface ReportContext {
  wordId?: string;
  /** All words of a word-building step */
  wordIds?: string[];
  wordThai?: string;
  wordIpa?: string;
  wordTranslation?: string;
  /** The letter or vowel that the step tests */
  testedItem?: string;
  questionType?: string;
}

interface Word {
  thai: string;
  ipa: string;
  translations: Partial<Record<string, string>>;
}

/** The fields that are read here, each of some kinds only. Cards come from the server as they are. */
interface CardFields extends Partial<Word> {
  kind: string;
  slug?: string;
  question?: { id: string; type: string; targetSlug?: string | null };
  letter?: string;
  vowel?: string;
  tone?: string;
  sample?: { thai?: string } | null;
  sentenceId?: string;
  items?: { slug: string }[];
}

export function buildReportContext(
  step: { kind: string },
  vocabIndex: ReadonlyMap<string, Word>,
  locale: string,
): ReportContext {
  const card: CardFields = step;
  const questionType = card.kind;
  switch (card.kind) {
    case 'vocab':
      return { wordId: card.slug, ...wordDetails(vocabIndex.get(card.slug ?? ''), locale), questionType };
    case 'question': {
      const { id, type, targetSlug } = card.question!;
      return {
        wordId: targetSlug?.split('#', 1)[0] || id,
        ...wordDetails(vocabIndex.get(targetSlug ?? ''), locale),
        questionType: type,
      };
    }
    case 'consonant':
      return { wordId: `consonant-${card.letter}`, testedItem: card.letter, questionType };
    case 'vowel':
      return { wordId: `vowel-${card.vowel}`, testedItem: card.vowel, questionType };
    case 'tone':
      return {
        wordId: `tone-${card.tone}`,
        ...(card.sample ? { wordThai: card.sample.thai } : {}),
        questionType,
      };
    case 'phrase':
      return { wordId: `phrase-${card.thai}`, ...wordDetails(card, locale), questionType };
    case 'sentence':
      return { wordId: card.sentenceId, questionType };
    case 'vocab_builder':
      return { wordIds: card.items?.map(({ slug }) => slug), questionType };
    default:
      return { questionType };
  }
}

function wordDetails(word: Partial<Word> | undefined, locale: string): ReportContext {
  if (!word) return {};
  return { wordThai: word.thai, wordIpa: word.ipa, wordTranslation: word.translations?.[locale] };
}
