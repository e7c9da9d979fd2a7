/** Why there is nothing to practise with. */
export const LEARNED_EMPTY_REASONS = [
  'no_learned_words',
  /** All learned words stand in lists that the learner has left. */
  'out_of_scope_words',
  'current_list_no_learned',
  'not_enough_learned_words',
  'no_due_words',
] as const;

export const PRACTICE_EMPTY_REASONS = [
  ...LEARNED_EMPTY_REASONS,
  'no_translated_words',
  /** No learned word makes a question at this moment. */
  'pool_exhausted',
  /** Only the learner's own definitions are switched on, and they can't be asked here. */
  'scope_uwe_only',
] as const;
export type PracticeEmptyReason = (typeof PRACTICE_EMPTY_REASONS)[number];

export function isPracticeEmptyReason(value: unknown): value is PracticeEmptyReason {
  return (PRACTICE_EMPTY_REASONS as readonly unknown[]).includes(value);
}
