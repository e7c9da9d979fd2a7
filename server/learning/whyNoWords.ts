import type { PracticeEmptyReason } from '../../src/features/gameKit/emptyReasons';
import type { Learner } from './learner';
import type { WordSources } from './wordSources';

/** Why none of a learner's words can be practised. */
export function whyNoWords({ learned, scopes }: Learner, sources: WordSources): PracticeEmptyReason {
  const isLearned = (wordId: string) => Object.keys(learned.get(wordId)?.meanings ?? {}).length > 0;
  if (![...learned.keys()].some(isLearned)) return 'no_learned_words';
  if (sources.isOneList && !sources.listed.some(isLearned)) return 'current_list_no_learned';
  if (![...sources.places.keys()].some(isLearned)) return 'out_of_scope_words';
  return scopes.has('default') ? 'not_enough_learned_words' : 'scope_uwe_only';
}
