/** The sections of the tones page that links lead to, from top to bottom. */
export const TONE_RULE_KEYS = ['liveDead', 'unmarked', 'marked'] as const;
export type ToneRuleKey = (typeof TONE_RULE_KEYS)[number];
