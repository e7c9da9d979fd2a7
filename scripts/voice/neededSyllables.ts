// All syllables that the app may want to hear: those of the word bank, of every Thai text in our sources,
// and of common words that users may type.
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { words } from '../../server/content/wordBank';
import { soundName, type SpokenSyllable } from '../../server/speech/reading';
import { utterances } from '../../server/speech/speak';

const ROOT = join(__dirname, '..', '..');
const SOURCES = ['server', 'src'];
/** These hold pieces of words and rows of letters; the word bank has the words whole. */
const LEFT_OUT = [
  join(ROOT, 'server', 'content', 'words'),
  join(ROOT, 'server', 'thai'),
  join(ROOT, 'server', 'speech'),
];
const THAI_TEXT = /[\u0E01-\u0E4E]+(?: [\u0E01-\u0E4E]+)*/g;

function thaiTexts(folder: string): string[] {
  if (LEFT_OUT.includes(folder)) return [];
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return thaiTexts(path);
    if (!/\.(tsx?|json)$/.test(entry.name) || /\.test\./.test(entry.name)) return [];
    return readFileSync(path, 'utf8').match(THAI_TEXT) ?? [];
  });
}

export function neededSyllables(): SpokenSyllable[] {
  const texts = [
    ...words.flatMap((word) => [word.thai, word.example.th]),
    ...readFileSync(join(__dirname, 'commonWords.txt'), 'utf8').split(/\s+/),
    ...SOURCES.flatMap((folder) => thaiTexts(join(ROOT, folder))),
  ];
  const byName = new Map<string, SpokenSyllable>();
  for (const text of new Set(texts)) {
    for (const utterance of utterances(text)) {
      if (utterance.kind === 'syllable') byName.set(soundName(utterance.syllable), utterance.syllable);
    }
  }
  return [...byName.values()];
}
