/** What the app and the server send each other about games. Each side checks with these what it gets. */
import { z } from 'zod';

import { PRACTICE_EMPTY_REASONS } from './emptyReasons';
import { getGameMeta } from './gameRegistry';
import {
  CONSONANT_CLASSES,
  CROSSWORD_DIRECTIONS,
  DIFFICULTIES,
  GAME_IDS,
  GAME_MODES,
  ITEM_KINDS,
} from './vocabulary';

/** Actions that one run may record. */
export const MAX_EVENTS = 15_000;

export const GameIdSchema = z.enum(GAME_IDS);
export const DifficultySchema = z.enum(DIFFICULTIES);
export const GameModeSchema = z.enum(GAME_MODES);
export const ItemKindSchema = z.enum(ITEM_KINDS);

const PeriodSchema = z.enum(['daily', 'weekly', 'all']);
export type LeaderboardPeriod = z.infer<typeof PeriodSchema>;

const EndingSchema = z.enum(['completed', 'lost', 'exited']);
export type SettleEnding = z.infer<typeof EndingSchema>;

/** A date and time in ISO 8601. */
const time = z.string();
const count = z.int().min(0);
/** In an address every number is a text. */
const queryNumber = z.coerce.number<number | string>().int();

/** Where the words of a run come from. */
export const SessionSourceSchema = z.discriminatedUnion('kind', [
  z.object({ kind: z.literal('review') }),
  z.object({ kind: z.literal('learned') }),
  z.object({ kind: z.literal('unit'), unitId: z.string().min(1).max(64) }),
]);
export type SessionSource = z.infer<typeof SessionSourceSchema>;

// What is dealt

export const GameCardSchema = z.object({
  /** Names the word in outcomes, items, sounds and the result. */
  id: z.string(),
  /** Of the dictionary: cards of two senses share it. */
  globalWordId: z.string(),
  senseKey: z.string().optional(),
  thai: z.string(),
  translation: z.string(),
  ipa: z.string().optional(),
  /** Without it the word is spoken by text-to-speech. */
  audioUrl: z.string().optional(),
  senseOrdinal: z.int(),
  senseCount: z.int(),
  mastery: z.number().optional(),
  syllables: z.array(z.object({ thai: z.string(), ipa: z.string().optional() })).optional(),
});
export type GameCard = z.infer<typeof GameCardSchema>;

export const CrosswordPuzzleEntrySchema = z.object({
  id: z.string(),
  globalWordId: z.string(),
  senseKey: z.string().optional(),
  thai: z.string(),
  /** The clue. */
  translation: z.string(),
  ipa: z.string().optional(),
  senseOrdinal: z.int().optional(),
  senseCount: z.int().optional(),
  number: z.int(),
  direction: z.enum(CROSSWORD_DIRECTIONS),
  /** Its first cell, from 0 at the top left. */
  row: z.int(),
  col: z.int(),
  /** One text a cell. */
  answer: z.array(z.string()),
});
export type CrosswordPuzzleEntry = z.infer<typeof CrosswordPuzzleEntrySchema>;

export const CrosswordPuzzleSchema = z.object({
  rows: z.int(),
  cols: z.int(),
  entries: z.array(CrosswordPuzzleEntrySchema),
});
export type CrosswordPuzzle = z.infer<typeof CrosswordPuzzleSchema>;

export const ConsonantSchema = z.object({
  thaiLetter: z.string(),
  initialSound: z.string(),
  class: z.enum(CONSONANT_CLASSES),
  thaiName: z.string(),
  sampleWord: z.string(),
});
export type DealtConsonant = z.infer<typeof ConsonantSchema>;

/** By consonant. */
export const UserProgressSchema = z.record(
  z.string(),
  z.object({ mastery: z.int(), correctCount: z.int(), studyCount: z.int() }),
);
export type ConsonantProgress = z.infer<typeof UserProgressSchema>;

export const DealSchema = z.discriminatedUnion('kind', [
  z.object({ kind: z.literal('cards'), batch: z.int(), cards: z.array(GameCardSchema) }),
  z.object({ kind: z.literal('crossword'), batch: z.int(), puzzle: CrosswordPuzzleSchema }),
  z.object({
    kind: z.literal('consonants'),
    consonants: z.array(ConsonantSchema),
    userProgress: UserProgressSchema,
  }),
]);
export type GameDeal = z.infer<typeof DealSchema>;

// Start

export const StartSessionRequestSchema = z
  .object({
    gameId: GameIdSchema,
    /** The same for every repetition of one start. */
    clientRequestId: z.uuid(),
    rulesVersion: z.int().min(1),
    difficulty: DifficultySchema.optional(),
    mode: GameModeSchema.default('training'),
    source: SessionSourceSchema.default({ kind: 'review' }),
  })
  .superRefine(({ gameId, difficulty, mode }, context) => {
    const { difficulties, hasInfinite } = getGameMeta(gameId);
    if (difficulty && !difficulties.includes(difficulty)) {
      context.addIssue({
        code: 'custom',
        path: ['difficulty'],
        message: `${gameId} 没有难度 ${difficulty}`,
      });
    }
    if (mode === 'infinite' && !hasInfinite) {
      context.addIssue({ code: 'custom', path: ['mode'], message: `${gameId} 没有无限模式` });
    }
  });
/** As the app writes it; the server reads the defaults into it. */
export type StartSessionRequest = z.input<typeof StartSessionRequestSchema>;

export const ItemsSchema = z.partialRecord(ItemKindSchema, z.object({ used: z.int(), limit: z.int() }));

export const SessionInfoSchema = z.object({
  id: z.string(),
  gameId: GameIdSchema,
  difficulty: DifficultySchema.nullable(),
  mode: GameModeSchema,
  /** Every random choice of the run follows from it. */
  seed: z.int(),
  startedAt: time,
  expiresAt: time,
  items: ItemsSchema,
});
export type SessionInfo = z.infer<typeof SessionInfoSchema>;

export const LearnedEmptySchema = z.object({
  emptyReason: z.enum(PRACTICE_EMPTY_REASONS),
  learnedCount: count,
  /** How many of them this game can use. */
  playableCount: count,
  minRequired: count,
  /** Of the current list, with "current_list_no_learned". */
  wordListName: z.string().optional(),
});
export type LearnedEmpty = z.infer<typeof LearnedEmptySchema>;

export const StartSessionResponseSchema = z.discriminatedUnion('kind', [
  z.object({ kind: z.literal('started'), session: SessionInfoSchema, deal: DealSchema }),
  z.object({ kind: z.literal('empty'), empty: LearnedEmptySchema }),
]);
export type StartSessionResponse = z.infer<typeof StartSessionResponseSchema>;

// Further words

/** The words that came with the start are batch 1. */
export const DealRequestSchema = z.object({ batch: z.int().min(1) });
export type DealRequest = z.infer<typeof DealRequestSchema>;

export const DealResponseSchema = z.union([
  z.object({ deal: DealSchema, expiresAt: time }),
  z.object({ deal: z.null(), exhausted: z.literal(true) }),
]);
export type DealResponse = z.infer<typeof DealResponseSchema>;

// Items

export const UseAssistRequestSchema = z.object({
  /** The same for every repetition of one use. */
  requestId: z.uuid(),
  kind: ItemKindSchema,
  cardId: z.string().max(128).optional(),
});
export type UseAssistRequest = z.infer<typeof UseAssistRequestSchema>;

export const UseAssistResponseSchema = z.object({
  items: ItemsSchema,
  mode: GameModeSchema,
  expiresAt: time,
});
export type UseAssistResponse = z.infer<typeof UseAssistResponseSchema>;

// The end

export const SettleRequestSchema = z.object({
  /** `t`: milliseconds of game time since the start. `a`: the action as the engine got it. */
  events: z.array(z.object({ t: count, a: z.unknown() })).max(MAX_EVENTS),
  clientScore: count,
  ending: EndingSchema,
});
export type SettleRequest = z.infer<typeof SettleRequestSchema>;

export const SettleResponseSchema = z.object({
  status: z.enum(['settled', 'refunded']),
  score: z.int(),
  isPersonalBest: z.boolean(),
  variant: z.string(),
  xpEarned: z.int(),
  /** What became of the review of each dealt word. */
  cards: z.array(
    z.object({
      cardId: z.string(),
      srs: z.enum(['written', 'skipped_not_due', 'skipped_today', 'no_card', 'not_scored']),
    }),
  ),
  hidden: z.boolean(),
});
export type SettleResponse = z.infer<typeof SettleResponseSchema>;
export type ReviewNote = SettleResponse['cards'][number]['srs'];

// Overview and leaderboards

export const OverviewResponseSchema = z.object({
  games: z.array(
    z.object({
      gameId: GameIdSchema,
      last: z.object({ difficulty: DifficultySchema.nullable(), mode: GameModeSchema }).nullable(),
      weeklyBest: z.int().nullable(),
      weeklyRank: z.int().positive().nullable().optional(),
      played: z.boolean(),
    }),
  ),
});
export type OverviewResponse = z.infer<typeof OverviewResponseSchema>;
export type GameOverview = OverviewResponse['games'][number];

export const GameLeaderboardRequestSchema = z.object({
  gameId: GameIdSchema,
  type: PeriodSchema.optional(),
  variant: z.string().optional(),
  limit: queryNumber.min(1).max(100).default(50),
  offset: queryNumber.min(0).max(1_000_000).default(0),
});
/** As the app writes it; the server reads the defaults into it. */
export type GameLeaderboardRequest = z.input<typeof GameLeaderboardRequestSchema>;

export const BoardEntrySchema = z.object({
  rank: z.int(),
  odId: z.string(),
  username: z.string().nullable(),
  avatar: z.string().optional(),
  score: z.int(),
  playedAt: time,
  isMe: z.boolean(),
});

export const GameLeaderboardResponseSchema = z.object({
  gameId: GameIdSchema,
  type: PeriodSchema,
  variant: z.string(),
  periodStart: time,
  entries: z.array(BoardEntrySchema),
  myRank: z.int().nullable(),
  myBestScore: z.int().nullable(),
  totalPlayers: z.int(),
  hasMore: z.boolean(),
  nextOffset: z.int().nullable(),
});
export type GameLeaderboardResponse = z.infer<typeof GameLeaderboardResponseSchema>;
