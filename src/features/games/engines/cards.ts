/** The cards of a run, as results, the score display and the sounds show them. */
import type { AnsweredCard, CardOutcome, GameCard, GameDeal } from './types';

/** A word in a list of recent or answered ones. */
export interface ResultWord {
  cardId: string;
  thai: string;
  ipa?: string;
  translation: string;
}

/** What is heard for a card. */
export interface GameAudioCard {
  /** As effects name it. */
  id: string;
  /** Spoken when there is no prepared recording. */
  thai: string;
  audioUrl?: string;
  syllables?: { thai: string }[];
}

/** Throws for a deal of another kind: a server that sends one is broken. */
export function dealOfKind<Kind extends GameDeal['kind']>(
  deal: GameDeal,
  kind: Kind,
  message: string,
): Extract<GameDeal, { kind: Kind }> {
  if (deal.kind !== kind) throw new Error(message);
  return deal as Extract<GameDeal, { kind: Kind }>;
}

/** In the order of their first dealing, each once. */
export function answeredCards(state: {
  words: readonly { id: string }[];
  outcomes: Readonly<Record<string, CardOutcome>>;
}): AnsweredCard[] {
  const { words, outcomes } = state;
  return [...new Set(words.map(({ id }) => id))].flatMap((cardId) =>
    Object.hasOwn(outcomes, cardId) ? { cardId, outcome: outcomes[cardId] } : [],
  );
}

export const isEndedCard = ({ outcome }: AnsweredCard): boolean => outcome.result !== 'touched';

type ShownCard = Pick<GameCard, 'id' | 'thai' | 'translation' | 'ipa'>;

export function cardResultWord(cards: readonly ShownCard[], cardId: string): ResultWord {
  const card = cards.find(({ id }) => id === cardId);
  if (!card) throw new Error(`卡不在本局词表里：${cardId}`);
  const { thai, ipa, translation } = card;
  return { cardId, thai, ...(ipa && { ipa }), translation };
}

export function cardAudioCards(
  cards: readonly Pick<GameCard, 'id' | 'thai' | 'audioUrl'>[],
): GameAudioCard[] {
  return cards.map(({ id, thai, audioUrl }) => ({ id, thai, ...(audioUrl && { audioUrl }) }));
}
