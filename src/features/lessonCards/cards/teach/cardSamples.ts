/** How the texts of a walkthrough are read: which is Thai, which can be played, which names a class or a tone. */
import type { courseAudioAssetPath } from '@/features/courseContent/assets/audioPaths';
import type { ThaiToneName } from '@/features/courseContent/cardTypes';
import { containsThaiScript, thaiLetterDisplayForm } from '@/ui/thai/glyphRules';

export const hasThaiScript = containsThaiScript;

export interface ScriptRun {
  thai: boolean;
  text: string;
}

export function segmentThaiRuns(text: string): ScriptRun[] {
  const runs = text.match(/[\u0e00-\u0e7f]+|[^\u0e00-\u0e7f]+/g) ?? [];
  return runs.map((run) => ({ thai: hasThaiScript(run), text: run }));
}

/** Such a title would say the same twice. */
export function isTitleShownBySample(title: string, sampleValue?: string): boolean {
  return sampleValue !== undefined && hasThaiScript(title) && title.trim() === sampleValue.trim();
}

const THAI_ONLY = /^[\u0e00-\u0e7f]+$/;
/** A Thai word, then a separator and something in another script. */
const LEADING_THAI = /^([\u0e00-\u0e7f]{2,})(?:\s*[·•|．.]\s*|\s+(?![·•|．.]))(?![\s\u0e00-\u0e7f])/;

/** The Thai text worth playing, if there is one. */
export function extractPlayableThai(text: string): string | null {
  const trimmed = text.trim();
  if (/[→≈]/.test(trimmed)) return null;
  if (THAI_ONLY.test(trimmed)) return trimmed.length >= 2 ? trimmed : null;
  return LEADING_THAI.exec(trimmed)?.[1] ?? null;
}

export interface CardSample {
  value: string;
  slug?: string;
  audio?: string;
}

export type CardAudioSource = { kind: 'vocab'; slug: string } | { kind: 'inline'; text: string };

export function resolveCardAudioSource({ value, slug, audio }: CardSample): CardAudioSource | null {
  if (slug) return { kind: 'vocab', slug };
  const text = audio || extractPlayableThai(value);
  return text ? { kind: 'inline', text } : null;
}

export function resolveCardAudioPath(
  sample: CardSample,
  paths: Pick<typeof courseAudioAssetPath, 'vocab' | 'inlinePhrase'>,
): string | null {
  const source = resolveCardAudioSource(sample);
  if (!source) return null;
  return source.kind === 'vocab' ? paths.vocab(source.slug) : paths.inlinePhrase(source.text);
}

function showSingleLetters(text: string, separator: RegExp): string {
  return text
    .split(separator)
    .map((piece) => (piece.length === 1 ? thaiLetterDisplayForm(piece) : piece))
    .join('');
}

export function displaySampleValue(text: string): string {
  return showSingleLetters(text, /(\s*[/·]\s*|\s+)/);
}

export function displayLetterChip(letters: string): string {
  return hasThaiScript(letters) ? showSingleLetters(letters, /(\s+)/) : letters;
}

export type ConsonantClassName = 'high' | 'mid' | 'low';

const CLASS_NAMES: [ConsonantClassName, RegExp][] = [
  ['high', /A\s*[类類]|Class\s*A|高[辅輔]|High/i],
  ['low', /C\s*[类類]|Class\s*C|低[辅輔]|Low/i],
  ['mid', /B\s*[类類]|Class\s*B|中[辅輔]|Mid/i],
];

export function classifyConsonantClass(label: string, letters = ''): ConsonantClassName | null {
  const text = `${label} ${letters}`;
  return CLASS_NAMES.find(([, name]) => name.test(text))?.[0] ?? null;
}

/** By the tone's name, or by its movement: "高→低" falls. */
export function classifyTone(label: string): ThaiToneName | null {
  const text = label.toLowerCase();
  if (/[升昇]|rising/.test(text)) return 'rising';
  if (/降|falling/.test(text)) return 'falling';
  const [, from, to] = /^([^→]+)→(.+)$/s.exec(text) ?? [];
  if (to) {
    if (to.includes('中')) return 'mid';
    if (to.includes('低')) return /高|high/.test(from) ? 'falling' : 'low';
    if (to.includes('高')) return /低|low/.test(from) ? 'rising' : 'high';
  }
  if (/低|low/.test(text)) return 'low';
  if (/高|high/.test(text)) return 'high';
  return /中|mid/.test(text) ? 'mid' : null;
}
