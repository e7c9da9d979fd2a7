import { CONSONANT_CHART } from '../consonantCharts';
import { found } from '../found';
import { VOWEL_PAIRS, type VowelPairCell } from '../vowelCharts';

/** The mid-class letter that shows a sound. */
export function midLetterOf(sound: string): string {
  const column = CONSONANT_CHART.find((row) => row.class === 'B')?.columns.find((one) => one.sound === sound);
  return found(column, `中辅音没有读 ${sound} 的字母`).letters[0].letter;
}

export const shortVowelOf = (ipa: string): VowelPairCell =>
  found(
    VOWEL_PAIRS.find(({ short }) => short.ipa === ipa),
    `没有读 ${ipa} 的短元音`,
  ).short;
