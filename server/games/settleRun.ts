// The end of a run: what it was worth, and what it changes in the learner's reviews.
import { setImmediate as nextTurn } from 'node:timers/promises';

import type { ReviewNote, SettleRequest, SettleResponse } from '../../src/features/gameKit/wireSchemas';
import type { GameSummary } from '../../src/features/games/engines/types';
import { variantOf } from '../../src/features/games/leaderboard/variants';
import { now, startOfDay } from '../clock';
import type { ServerContext } from '../context';
import { type LearnedWord, learnedWords, reviewMeaning } from '../learning/learnedWords';
import { addToHour } from '../learning/learningHours';
import { isDue } from '../learning/schedule';
import { dealtWords } from './gameCards';
import { keepScore } from './records';
import { checkItems, InvalidRun, replay } from './replay';
import type { StoredRun } from './runs';

const XP_A_CARD = 2;
const MOST_XP = 50;
/** The clocks of the app and of this server don't begin at the same moment. */
const GRACE_MS = 1000;

/** What becomes of the review of a word that the run has resolved. */
function reviewNote(word: LearnedWord | undefined, key: string, today: Date): ReviewNote {
  const meaning = word?.meanings[key];
  if (!meaning || word.suspendedAt) return 'no_card';
  const { reviewedAt } = meaning;
  if (reviewedAt && Date.parse(reviewedAt) >= startOfDay(today).getTime()) return 'skipped_today';
  return isDue(meaning, today) ? 'written' : 'skipped_not_due';
}

async function reviewWords(
  context: ServerContext,
  userId: string,
  run: StoredRun,
  { cards }: GameSummary,
): Promise<SettleResponse['cards']> {
  const learned = await learnedWords(context, userId);
  const today = now(userId);
  const results = new Map(cards.map(({ cardId, outcome }) => [cardId, outcome.result]));
  const notes: SettleResponse['cards'] = [];
  for (const { id, globalWordId, senseKey = '' } of dealtWords(run.deals)) {
    const result = results.get(id) ?? 'touched';
    const srs = result === 'touched' ? 'not_scored' : reviewNote(learned.get(globalWordId), senseKey, today);
    if (srs === 'written') {
      // A long run has hundreds: others are answered in between.
      await nextTurn();
      // Its XP is counted with that of the whole run.
      await reviewMeaning(context, userId, globalWordId, senseKey, result === 'solved', { xp: 0 });
    }
    notes.push({ cardId: id, srs });
  }
  return notes;
}

const unscored = ({ deals }: StoredRun): SettleResponse['cards'] =>
  dealtWords(deals).map(({ id }) => ({ cardId: id, srs: 'not_scored' }));

/** Throws `InvalidRun` for one that didn't happen as it was told. */
export async function settleRun(
  context: ServerContext,
  userId: string,
  run: StoredRun,
  { events, clientScore, ending }: SettleRequest,
): Promise<SettleResponse> {
  const { session, deals, dealsBeforeInfinite } = run;
  const { gameId, difficulty, seed, startedAt, items, mode } = session;
  const passed = now(userId).getTime() - Date.parse(startedAt);
  const played = events.at(-1)?.t ?? 0;
  if (played > passed + GRACE_MS) throw new InvalidRun(`${played} ms played in ${passed} ms`);

  const start = {
    difficulty: difficulty ?? undefined,
    mode: dealsBeforeInfinite === undefined ? mode : 'training',
    seed,
  } as const;
  const { summary, hasPlayed } = await replay({ gameId, start, deals, dealsBeforeInfinite, events });
  const { score, infiniteUsed, cards } = summary;
  const variant = variantOf(gameId, { difficulty, infiniteUsed });
  const result = { variant, hidden: false, isPersonalBest: false, xpEarned: 0 };
  if (ending === 'exited' && !hasPlayed) {
    return { ...result, status: 'refunded', score: 0, cards: unscored(run) };
  }
  checkItems(summary, (kind) => items[kind]?.used ?? 0, mode === 'infinite');
  if (score !== clientScore) throw new InvalidRun(`the score is ${score}, not ${clientScore}`);

  const solved = cards.filter(({ outcome }) => outcome.result === 'solved').length;
  const xpEarned = Math.min(MOST_XP, XP_A_CARD * solved);
  const notes = await reviewWords(context, userId, run, summary);
  if (xpEarned > 0) await addToHour(context, userId, { xp: xpEarned });
  const isPersonalBest = await keepScore(context, userId, gameId, variant, score);
  return { ...result, status: 'settled', score, isPersonalBest, xpEarned, cards: notes };
}
