import { Suspense, useEffect, useState } from 'react';
import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { Difficulty, GameId } from '@/features/gameKit/vocabulary';
import type { GameLeaderboardResponse } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { TextLink } from '@/ui/buttons/TextLink';
import { Skeleton, SkeletonBlock } from '@/ui/states/Skeleton';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { fetchGameLeaderboard, type GamesApiResult, unexpectedGamesError } from '../api';
import { openGameLeaderboard } from '../gameNavigation';
import { GAME_SCORE_FORMAT, gameBoardEntryViews } from '../leaderboard/boardEntries';
import { BoardMeRow, BoardPodium, PODIUM_N } from '../leaderboard/BoardRows';
import { variantOf } from '../leaderboard/variants';

type BoardResult = GamesApiResult<GameLeaderboardResponse>;

async function loadBoard(gameId: GameId, variant: string): Promise<BoardResult> {
  try {
    return await fetchGameLeaderboard({ gameId, type: 'weekly', variant, limit: PODIUM_N, offset: 0 });
  } catch (failure) {
    return { ok: false, error: unexpectedGamesError(failure, 'game-intro-board', { gameId, variant }) };
  }
}

/** null while it is on its way. */
function useBoard(gameId: GameId, variant: string | null) {
  const [loaded, setLoaded] = useState<{ key: string; result: BoardResult } | null>(null);
  const [retries, setRetries] = useState(0);
  const key = `${gameId}|${variant}|${retries}`;
  useEffect(() => {
    if (variant === null) return;
    let isCurrent = true;
    void loadBoard(gameId, variant).then((result) => {
      if (isCurrent) setLoaded({ key, result });
    });
    return () => {
      isCurrent = false;
    };
  }, [gameId, variant, key]);
  const retry = () => setRetries((count) => count + 1);
  return { result: loaded?.key === key ? loaded.result : null, retry };
}

interface GameBoardPreviewProps {
  gameId: GameId;
  difficulty?: Difficulty;
  /** The difficulty is settled. */
  ready: boolean;
}

/** This week's first three. */
export function GameBoardPreview({ gameId, difficulty, ready }: GameBoardPreviewProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const hasDifficulties = getGameMeta(gameId).difficulties.length > 0;
  const variant = ready
    ? variantOf(gameId, { difficulty: hasDifficulties ? difficulty : null, infiniteUsed: false })
    : null;
  const { result, retry } = useBoard(gameId, variant);
  const openBoard = () =>
    openGameLeaderboard(gameId, variant === null ? undefined : { type: 'weekly', variant });
  return (
    <View testID="game-intro-board" style={{ marginTop: 12, gap: 12 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={{ flex: 1, fontSize: 15, fontWeight: '600', color: surface.text }}
        >
          {t('native.intro.boardTitle')}
        </Text>
        <TextLink testID="game-intro-board-all" onPress={openBoard}>
          {t('native.hub.board.all')}
        </TextLink>
      </View>
      {!result && <BoardLoading />}
      {result && !result.ok && <BoardFailed message={result.error.message} onRetry={retry} />}
      {result?.ok && (
        // Its texts may still be on their way. The page with its start button doesn't wait for them.
        <Suspense fallback={<BoardLoading />}>
          <Board gameId={gameId} board={result.data} />
        </Suspense>
      )}
    </View>
  );
}

/** As high as the podium and the learner's row: the start button above them mustn't move when they come. */
const BoardLoading = () => (
  <Skeleton testID="game-intro-board-loading" style={{ gap: 12 }}>
    <SkeletonBlock height={159} radius={16} />
    <SkeletonBlock height={56} radius={16} />
  </Skeleton>
);

function BoardFailed({ message, onRetry }: { message: string; onRetry: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View
      testID="game-intro-board-error"
      style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' }}
    >
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{`${message} · `}</Text>
      <TextLink testID="game-intro-board-retry" onPress={() => onRetry()}>
        {t('retry')}
      </TextLink>
    </View>
  );
}

function Board({ gameId, board }: { gameId: GameId; board: GameLeaderboardResponse }) {
  const { t } = useTranslation(['leaderboard', 'games']);
  const { surface } = useAppTheme();
  if (board.totalPlayers === 0) {
    const game = t(`games:${getGameMeta(gameId).i18nKey}`);
    return (
      <Text testID="game-intro-board-empty" style={{ fontSize: 14, color: surface.mutedText }}>
        {t('native.empty.game.weekly', { game })}
      </Text>
    );
  }
  const entries = gameBoardEntryViews(board.entries, t('native.anonymous'));
  const { myRank, myBestScore } = board;
  const row = { testID: 'game-intro-board-me', name: t('me') };
  return (
    <>
      <BoardPodium entries={entries} testIDPrefix="game-intro-board" />
      {myRank === null || myBestScore === null ? (
        <BoardMeRow {...row} note={t('native.notRanked.noScore.weekly')} />
      ) : (
        !entries.some(({ isMe }) => isMe) && (
          <BoardMeRow {...row} rank={myRank} value={GAME_SCORE_FORMAT.format(myBestScore)} />
        )
      )}
    </>
  );
}
