import type { CourseTexts } from './en';

/** The same syllable under each tone mark. The mark is written over the consonant. */
export const TONE_ROWS = [
  { toneKey: 'none', mark: '—', markName: '', syllable: 'กา', ipa: 'gaa' },
  { toneKey: 'low', mark: '\u0E48', markName: 'ไม้เอก', syllable: 'ก่า', ipa: 'gàa' },
  { toneKey: 'falling', mark: '\u0E49', markName: 'ไม้โท', syllable: 'ก้า', ipa: 'gâa' },
  { toneKey: 'high', mark: '\u0E4A', markName: 'ไม้ตรี', syllable: 'ก๊า', ipa: 'gáa' },
  { toneKey: 'rising', mark: '\u0E4B', markName: 'ไม้จัตวา', syllable: 'ก๋า', ipa: 'gǎa' },
] as const;

export type ToneRowKey = (typeof TONE_ROWS)[number]['toneKey'];

export function toneRowCopy(texts: CourseTexts, toneKey: ToneRowKey): { tone: string; hint: string };
export function toneRowCopy(texts: CourseTexts, toneKey: string): { tone: string; hint: string } | undefined;
export function toneRowCopy(texts: CourseTexts, toneKey: string) {
  switch (toneKey) {
    case 'none':
      return { tone: texts.theoryToneMidFlat, hint: texts.theoryToneHintSteady };
    case 'low':
      return { tone: texts.theoryToneLowFlat, hint: texts.theoryToneHintLow };
    case 'falling':
      return { tone: texts.theoryToneFalling, hint: texts.theoryToneHintFalling };
    case 'high':
      return { tone: texts.theoryToneHigh, hint: texts.theoryToneHintHigh };
    case 'rising':
      return { tone: texts.theoryToneRising, hint: texts.theoryToneHintRising };
    default:
      return undefined;
  }
}
