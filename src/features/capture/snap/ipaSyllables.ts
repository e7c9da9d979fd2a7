import type { ToneName } from '@/services/thaiTranscription';

export interface IpaSyllable {
  syl: string;
  tone: ToneName;
}

const TONE_MARKS: ReadonlyMap<string, ToneName> = new Map([
  ['\u0301', 'high'],
  ['\u0300', 'low'],
  ['\u0302', 'falling'],
  ['\u030c', 'rising'],
]);

export function detectTone(syllable: string): ToneName {
  const mark = [...syllable.normalize('NFD')].find((letter) => TONE_MARKS.has(letter));
  return mark ? TONE_MARKS.get(mark)! : 'mid';
}

/** The syllables of a transcription, which hyphens part. */
export function parseIpaSyllables(ipa: string | null | undefined): IpaSyllable[] {
  if (!ipa?.trim()) return [];
  return ipa.split('-').map((syl) => ({ syl, tone: detectTone(syl) }));
}
