import type { MatchScoreResult } from './types';

/** Blanks, Latin letters, digits and signs say nothing about what was heard. */
const thaiOnly = (text: string) => text.replace(/[^\u0e00-\u0e7f]/g, '');

export function matchScore(transcript: string | null | undefined, expected: string): MatchScoreResult {
  const heard = thaiOnly(transcript ?? '');
  const target = thaiOnly(expected);
  if (!transcript || target === '') return { exact: false, contains: false, charMatch: 0 };
  const found = [...target].filter((character) => heard.includes(character)).length;
  return {
    exact: heard === target,
    contains: heard !== '' && (heard.includes(target) || target.includes(heard)),
    charMatch: Math.round((100 * found) / target.length),
  };
}

export const modelShortName = (id: string): string => id.slice(id.lastIndexOf('/') + 1);
