import { router } from 'expo-router';

import { trackFocusPracticeTypeSelected } from '@/services/telemetry';
import type { VelmarionIconName } from '@/ui/icons/VelmarionIcon';

/** What a learner can practise by itself. The types speak of Chinese in every language. */
export const QUESTION_TYPE_META = [
  { type: 'thai-to-chinese', icon: 'translate', labelKey: 'study:questionTypes.thaiToChinese' },
  { type: 'audio-to-chinese', icon: 'volume_up', labelKey: 'study:questionTypes.audioToChinese' },
  { type: 'syllable-assembly', icon: 'extension', labelKey: 'study:questionTypes.syllableAssembly' },
  { type: 'chinese-to-thai', icon: 'abc', labelKey: 'study:questionTypes.chineseToThai' },
  { type: 'chinese-to-write', icon: 'edit', labelKey: 'study:questionTypes.chineseToWrite' },
  { type: 'oral-practice', icon: 'record_voice_over', labelKey: 'study:questionTypes.oralPractice' },
] as const satisfies { type: string; icon: VelmarionIconName; labelKey: `study:${string}` }[];

export type FocusPracticeType = (typeof QUESTION_TYPE_META)[number]['type'];

/** Starts a review of this type of question alone. */
export function selectFocusPracticeType(type: FocusPracticeType): void {
  trackFocusPracticeTypeSelected(type);
  router.push(`/study/session?questionType=${type}&mode=review`);
}
