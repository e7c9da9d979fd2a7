import type { ThaiToneRow } from '@/services/thaiTranscription';

import type { RuleKey } from '../rules/ruleGroups';
import type { ToneRuleKey } from '../tones/toneRules';

export type { ThaiToneRow } from '@/services/thaiTranscription';

export interface WordBreakdown {
  /** In Thai. */
  syllables: string[];
  /** Of the whole text. */
  ipa: string;
  /** One a syllable; null when they can't be worked out. */
  tones: ThaiToneRow[] | null;
}

/** A rule, and the reference page on which it stands. */
export type RuleTarget = { tab: 'rules'; rule: RuleKey } | { tab: 'tones'; rule: ToneRuleKey };

export interface RelatedRuleLink {
  /** The same for links that say the same. */
  key: string;
  target: RuleTarget;
  label: string;
  caption: string;
}
