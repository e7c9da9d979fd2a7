import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { Difficulty, GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { REVIVE_LIMITS } from '@/services/featureLimits';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ErrorState, LoadingState } from '@/ui/states/PageFlowState';
import { StatusScaffold } from '@/ui/states/StatusScaffold';
import { DISPLAY_FONT_FAMILY } from '@/ui/text/displayTypography';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GameStateHeader } from '../chrome/GameStateHeader';
import { DEFAULT_CONFIG as TRIPLE_CONFIG } from '../engines/word-triple-match/rules';
import { getGameDefinition } from '../gameDefinitions';
import type { GameOverviewHandle } from '../session/types';
import type { GamesTranslate } from '../types';
import { DifficultyPicker } from './DifficultyPicker';
import { GameBoardPreview } from './GameBoardPreview';
import { GameStartingSkeleton } from './GameStartingSkeleton';

interface GameIntroProps {
  gameId: GameId;
  /** Absent until the last one played is known, and in games without difficulties. */
  difficulty?: Difficulty;
  onDifficultyChange: (difficulty: Difficulty) => void;
  overview: GameOverviewHandle;
  starting: boolean;
  onStart: () => void;
  onClose: () => void;
}

/** Before a game: what it is about, how hard it should be, and who leads. */
export function GameIntro(props: GameIntroProps) {
  const { gameId, difficulty, onDifficultyChange, overview, starting, onStart, onClose } = props;
  const { t } = useTranslation('games');
  const { icon, i18nKey, difficulties } = getGameMeta(gameId);
  const title = t(i18nKey);
  if (starting) {
    const { recentRow } = getGameDefinition(gameId);
    return <GameStartingSkeleton title={title} onClose={onClose} hasRecentRow={recentRow} />;
  }
  const header = <GameStateHeader title={title} onClose={onClose} />;
  if (!overview.entry) {
    return (
      <View style={{ flex: 1 }}>
        {header}
        {overview.error ? (
          <ErrorState
            testID="game-intro-error"
            title={overview.error.message}
            onRetry={() => overview.reload()}
          />
        ) : (
          <LoadingState testID="game-intro-loading" />
        )}
      </View>
    );
  }
  const ready = difficulties.length === 0 || difficulty !== undefined;
  return (
    <StatusScaffold
      testID="game-intro"
      mark={{ icon }}
      title={title}
      description={t(`native.intro.description.${gameId}`, { seconds: TRIPLE_CONFIG.timeAttackSeconds })}
      contentTop={40}
      header={header}
      sheet={
        <>
          {difficulties.length > 0 && difficulty && (
            <DifficultyPicker gameId={gameId} value={difficulty} onChange={onDifficultyChange} />
          )}
          <InfoRow
            testID="game-intro-items"
            title={t('native.intro.myItems')}
            subtitle={itemsSummary(gameId, t)}
          />
          <PrimaryButton tone="primary" testID="game-intro-start" disabled={!ready} onPress={() => onStart()}>
            {t('native.intro.start')}
          </PrimaryButton>
          <GameBoardPreview gameId={gameId} difficulty={difficulty} ready={ready} />
        </>
      }
    />
  );
}

/** What every game of this kind brings along. */
export function itemsSummary(gameId: GameId, t: GamesTranslate): string {
  const n = REVIVE_LIMITS.PER_GAME_LIMIT;
  return getGameMeta(gameId).items.peek === undefined
    ? t('native.intro.itemsPerRunRevive', { n })
    : t('native.intro.itemsPerRunPeekRevive', { n });
}

interface InfoRowProps {
  title: string;
  subtitle: string;
  value?: number | string;
  unit?: string;
  testID: string;
}

export function InfoRow({ title, subtitle, value, unit, testID }: InfoRowProps) {
  const { surface } = useAppTheme();
  return (
    <View testID={testID} style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 }}>
      <View style={{ flex: 1, minWidth: 0, gap: 2 }}>
        <Text style={{ fontSize: 15, fontWeight: '600', color: surface.text }}>{title}</Text>
        {subtitle !== '' && (
          <Text testID={`${testID}-subtitle`} style={{ fontSize: 13, color: surface.mutedText }}>
            {subtitle}
          </Text>
        )}
      </View>
      {value !== undefined && (
        <Text
          testID={`${testID}-value`}
          style={{
            fontFamily: DISPLAY_FONT_FAMILY.medium,
            fontSize: 18,
            fontVariant: ['tabular-nums'],
            color: surface.text,
          }}
        >
          {value}
          {unit !== undefined && <Text style={{ fontSize: 13, color: surface.mutedText }}>{` ${unit}`}</Text>}
        </Text>
      )}
    </View>
  );
}
