import { useDisplayLocale } from '@/locales/localeStore';

import { GRAMMAR_EXAMPLES, type GrammarExampleKey } from './grammarExamples';

export interface ResolvedExample {
  thai: string;
  ipa: string;
  /** In the learner's language. */
  meaning: string;
}

export function useGrammarExample(): (key: GrammarExampleKey) => ResolvedExample {
  const locale = useDisplayLocale();
  return (key) => {
    const { thai, ipa, meaning } = GRAMMAR_EXAMPLES[key];
    return { thai, ipa, meaning: meaning[locale] };
  };
}
