import { getGameMeta } from './gameRegistry';
import {
  assistRemaining,
  assistUsage,
  headerAssistKinds,
  itemSlotKinds,
  oncePerWordAssistBlocked,
  perGameItemLimit,
} from './itemAllowances';
import { createRng, rngFrom, shuffleArray } from './seededRandom';
import { fitFontSize, singleLineMaxSize } from './tileText';
import { GAME_IDS } from './vocabulary';
import {
  DealResponseSchema,
  GameLeaderboardRequestSchema,
  ItemsSchema,
  SettleRequestSchema,
  StartSessionRequestSchema,
} from './wireSchemas';

test('the registry knows the seven games and no other', () => {
  expect(GAME_IDS.map((id) => getGameMeta(id).id)).toEqual(GAME_IDS);
  expect(() => getGameMeta('chess' as never)).toThrow('未知游戏 id: chess');
  expect(() => getGameMeta('constructor' as never)).toThrow('未知游戏 id');
});

describe('items', () => {
  test('spelling assists share one allowance', () => {
    const items = { audio: { used: 2, limit: 5 }, reveal: { used: 1, limit: 5 } };
    const kinds = itemSlotKinds('wordle', 'reveal');
    expect(assistUsage(items, kinds)).toEqual({ used: 3, limit: 5 });
    expect(assistRemaining(items, kinds)).toBe(2);
    expect(assistRemaining({ ...items, ipa: { used: 4, limit: 5 } }, kinds)).toBe(0);
    expect(itemSlotKinds('crossword', 'eliminate')).toEqual(['eliminate']);
    expect(itemSlotKinds('crossword', 'ipa')).toEqual(['audio', 'ipa', 'reveal']);
  });

  test.each([
    [null, ['audio']],
    [{}, ['audio']],
    [{ audio: { used: 1, limit: 5 } }, []],
    [{ audio: { used: 1, limit: -1 } }, ['audio']],
  ] as const)('what is left of %j for %j is unknown or without limit', (items, kinds) => {
    expect(assistRemaining(items, kinds)).toBeNull();
  });

  test.each([
    ['wordle', 'hint', ['audio', 'ipa', 'reveal', 'eliminate']],
    ['word-pair-match', 'hint', ['hint']],
    ['memory-match', 'peek', ['peek']],
    ['consonant-2048', 'restart', []],
  ] as const)('%s with "%s" in its header counts %j', (game, assist, kinds) => {
    expect(headerAssistKinds(game, assist)).toEqual(kinds);
  });

  test('a spent allowance blocks only what the word has not had yet', () => {
    const cases = [
      [0, false],
      [0, true],
      [3, false],
      [null, false],
    ] as const;
    expect(cases.map(([left, used]) => oncePerWordAssistBlocked(left, used))).toEqual([
      true,
      false,
      false,
      false,
    ]);
  });

  test('an engine can only ask for what its game has', () => {
    expect(perGameItemLimit('crossword', 'revealWord')).toBe(3);
    expect(() => perGameItemLimit('crossword', 'skip')).toThrow('GAME_REGISTRY.crossword 缺少 skip 额度');
  });
});

describe('seeded random numbers', () => {
  test.each([
    [0, [0.26642920868471265, 0.0003297457005828619, 0.2232720274478197, 0.1462021479383111]],
    [1, [0.6270739405881613, 0.002735721180215478, 0.5274470399599522, 0.9810509674716741]],
    [42, [0.6011037519201636, 0.44829055899754167, 0.8524657934904099]],
  ])('seed %i gives the published stream', (seed, numbers) => {
    const random = createRng(seed);
    expect(numbers.map(() => random())).toEqual(numbers);
    expect(createRng(seed - 2 ** 32)()).toBe(numbers[0]);
  });

  test.each([6, 10_000_000])('a stream goes on after %i draws', (rngDraws) => {
    const seed = 4_000_000_000;
    const whole = createRng(seed);
    for (let drawn = 0; drawn < rngDraws; drawn++) whole();
    const { random, consumed } = rngFrom({ seed, rngDraws });
    expect([random(), random()]).toEqual([whole(), whole()]);
    expect(consumed()).toBe(rngDraws + 2);
  });

  test('a shuffle leaves its list alone', () => {
    const items = [1, 2, 3, 4, 5];
    expect(shuffleArray(items, createRng(1))).toEqual([5, 3, 2, 1, 4]);
    expect(items).toEqual([1, 2, 3, 4, 5]);
  });
});

test.each([
  ['Hello world', { width: 100, height: 40, maxLines: 2, maxSize: 24, minSize: 10 }, 16],
  ['你好世界', { width: 50, height: 100, maxLines: 2, maxSize: 40, minSize: 10 }, 25],
  ['สวัสดี', { width: 60, height: 40, maxLines: 1, maxSize: 30, minSize: 10 }, 16],
  ['unbreakable', { width: 20, height: 100, maxLines: 3, maxSize: 30, minSize: 11 }, 11],
  ['', { width: 60, height: 25, maxLines: 1, maxSize: 30, minSize: 10 }, 20],
])('"%s" in %j stands at %i', (text, box, size) => {
  expect(fitFontSize(text, box)).toBe(size);
});

test('one line of Thai is as large as its height allows', () => {
  expect([singleLineMaxSize(40, 40), singleLineMaxSize(40, 1)]).toEqual([20, 1]);
});

describe('what the server takes and gives', () => {
  const start = { clientRequestId: '6f1c1f0e-3c53-4f3e-9d0a-2f6f3f1f7a10', rulesVersion: 1 };
  const issuesOf = (request: object) =>
    StartSessionRequestSchema.safeParse({ ...start, ...request }).error?.issues.map(
      ({ path, message }) => `${path.join()}: ${message}`,
    );

  test('a start asks only for what the game has', () => {
    expect(StartSessionRequestSchema.parse({ ...start, gameId: 'wordle' })).toMatchObject({
      mode: 'training',
      source: { kind: 'review' },
    });
    expect(issuesOf({ gameId: 'wordle', difficulty: 'easy' })).toEqual(['difficulty: wordle 没有难度 easy']);
    expect(issuesOf({ gameId: 'crossword', mode: 'infinite' })).toEqual(['mode: crossword 没有无限模式']);
    expect(issuesOf({ gameId: 'word-pair-match', difficulty: 'hard', mode: 'infinite' })).toBeUndefined();
    expect(issuesOf({ gameId: 'wordle', source: { kind: 'unit', unitId: 'u'.repeat(65) } })).toHaveLength(1);
  });

  test('a run has at most 15,000 events', () => {
    const settle = (count: number, event = { t: 0, a: { type: 'hint' } }) =>
      SettleRequestSchema.safeParse({
        events: Array(count).fill(event),
        clientScore: 0,
        ending: 'lost',
      }).success;
    expect([settle(15_000), settle(15_001), settle(1, { t: -1, a: { type: 'hint' } })]).toEqual([
      true,
      false,
      false,
    ]);
  });

  test('no deal means that the words are used up', () => {
    expect(DealResponseSchema.safeParse({ deal: null }).success).toBe(false);
    expect(DealResponseSchema.parse({ deal: null, exhausted: true })).toEqual({
      deal: null,
      exhausted: true,
    });
  });

  test('the ledger holds any items, but no others', () => {
    const usage = { used: 0, limit: 1 };
    expect(ItemsSchema.parse({ revive: usage })).toEqual({ revive: usage });
    expect(ItemsSchema.safeParse({ revive: usage, gold: usage }).success).toBe(false);
  });

  test('numbers of an address are read as numbers', () => {
    const query = { gameId: 'wordle', limit: '20' };
    expect(GameLeaderboardRequestSchema.parse(query)).toEqual({ gameId: 'wordle', limit: 20, offset: 0 });
    expect(GameLeaderboardRequestSchema.safeParse({ ...query, limit: '101' }).success).toBe(false);
  });
});
