// The words of the learner as cards of a game.
import { createHash } from 'node:crypto';

import type { GameId } from '../../src/features/gameKit/vocabulary';
import type { CrosswordPuzzleEntry, GameCard, GameDeal } from '../../src/features/gameKit/wireSchemas';
import { isSpellableWord } from '../../src/features/games/engines/spelling/cells';
import { MAX_SYLLABLES, MIN_SYLLABLES } from '../../src/features/games/engines/syllable-match/rules';
import { MAX_CHARS, MIN_CHARS } from '../../src/features/games/engines/wordle/rules';
import { writtenSyllables } from '../content/scriptDrills/syllables';
import type { BankWord } from '../content/types';
import { wordByGlobalId } from '../dictionary/guessedWords';
import type { Card } from '../learning/cards';
import { meaningsOf } from '../learning/learner';
import { masteryOfStep } from '../learning/schedule';
import { spokenAddress } from '../speech/spokenAddress';
import type { StoredRun } from './runs';
import type { WordPool } from './wordPool';

/** Requests about a card may name no longer id. */
const MOST_ID_LENGTH = 128;

/** Words are typed there. */
export const isSpellingGame = (gameId: GameId): boolean => gameId === 'wordle' || gameId === 'crossword';

/** The crossword's boards have room for as many characters. */
const canSpell = (thai: string) => isSpellableWord(thai, { minChars: MIN_CHARS, maxChars: MAX_CHARS });

export type DealtWord = GameCard | CrosswordPuzzleEntry;

const wordsOf = (deal: GameDeal): DealtWord[] => {
  if (deal.kind === 'cards') return deal.cards;
  return deal.kind === 'crossword' ? deal.puzzle.entries : [];
};

/** Each once, in the order in which they were dealt last. */
export function dealtWords(deals: readonly GameDeal[]): DealtWord[] {
  const words = new Map<string, DealtWord>();
  for (const word of deals.flatMap(wordsOf)) {
    words.delete(word.id);
    words.set(word.id, word);
  }
  return [...words.values()];
}

const cardId = (key: string) =>
  key.length <= MOST_ID_LENGTH ? key : createHash('sha256').update(key).digest('hex');

function syllablesFor(gameId: GameId, word: BankWord): Pick<GameCard, 'syllables'> | null {
  if (gameId !== 'syllable-match') return {};
  const syllables = writtenSyllables(word) ?? [];
  // Of two tiles that look the same, as in ตุ๊กตุ๊ก, only one is right: that would cost hearts by chance.
  const hasTwins = new Set(syllables.map(({ thai }) => thai)).size < syllables.length;
  const isPlayable = syllables.length >= MIN_SYLLABLES && syllables.length <= MAX_SYLLABLES && !hasTwins;
  return isPlayable ? { syllables } : null;
}

export interface Dealer {
  run: StoredRun;
  pool: WordPool;
  /** An address of the server, as the client named it. */
  server: string;
}

/** Null for a word that the game can't use. */
function toGameCard({ run, pool, server }: Dealer, { wordId, key, step }: Card): GameCard | null {
  const { gameId } = run.session;
  const word = wordByGlobalId(wordId);
  const syllables = word && syllablesFor(gameId, word);
  if (!syllables || (isSpellingGame(gameId) && !canSpell(word.thai))) return null;
  // Last, since some have to be guessed.
  const meaning = meaningsOf(pool.learner, word).find((one) => one.key === key);
  const translation = meaning?.[run.language];
  if (!translation) return null;
  const { thai, ipa } = word;
  return {
    id: cardId(key),
    globalWordId: wordId,
    senseKey: key,
    thai,
    translation,
    ...(ipa && { ipa }),
    audioUrl: spokenAddress(thai, server),
    senseOrdinal: meaning.ordinal ?? 1,
    senseCount: meaning.ordinal === null ? 1 : word.senses.length,
    ...(step > 0 && { mastery: masteryOfStep(step) }),
    ...syllables,
  };
}

const asRead = (text: string) => text.trim().toLowerCase();

const meaningsIn = (translation: string): string[] => translation.split(/[;；]/).map(asRead);

/** Whether one of the translations is right for both words: กิน is "吃；喝", so "喝" isn't wrong for it. */
function isRightForBoth(a: string[], b: string[]): boolean {
  return a.every((meaning) => b.includes(meaning)) || b.every((meaning) => a.includes(meaning));
}

/**
 * Picks cards that haven't been in the run. Words that read the same in Thai never come in one run, nor do those with a
 * translation that is right for both: the pair that looks right would cost a heart.
 */
export function createPicker(dealer: Dealer) {
  const texts = new Set<string>();
  const translations: string[][] = [];
  const taken = new Set<string>();
  const take = ({ globalWordId, thai, translation }: DealtWord) => {
    taken.add(globalWordId);
    texts.add(asRead(thai));
    translations.push(meaningsIn(translation));
  };
  dealtWords(dealer.run.deals).forEach(take);

  return (candidates: readonly Card[], most: number): GameCard[] => {
    const picked: GameCard[] = [];
    for (const candidate of candidates) {
      if (picked.length >= most) break;
      if (taken.has(candidate.wordId)) continue;
      const card = toGameCard(dealer, candidate);
      if (!card || texts.has(asRead(card.thai))) continue;
      const meanings = meaningsIn(card.translation);
      if (translations.some((others) => isRightForBoth(meanings, others))) continue;
      take(card);
      picked.push(card);
    }
    return picked;
  };
}
