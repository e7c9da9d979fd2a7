import { useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import { ExitConfirmModal } from '@/features/lessonKit/session/ExitConfirmModal';
import { useTranslation } from '@/locales/i18n';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useColumnScrollStyles } from '@/ui/layout/contentColumns';
import { useLayoutSize } from '@/ui/layout/windowTiers';
import { PageSheet } from '@/ui/sheet/PageSheet';
import { WIDE_QUESTION_COLUMN_STYLE } from '@/ui/states/questionColumn';
import { WideFooter } from '@/ui/states/WideFooter';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GameStateHeader } from '../chrome/GameStateHeader';
import type { GameResultProps } from './GameResult';
import { ResultStats } from './ResultStats';
import { ResultWordList } from './ResultWordList';
import { SavedScore, SavingScore, UnsavedScore } from './ScoreBlock';
import { WeeklyXpPreview } from './WeeklyXpPreview';

export function ResultBoard(props: GameResultProps) {
  const { gameId, phase, result, error, stats, words, rankAtStart, onReplay, onClose } = props;
  const { confirmingLeave, onConfirmingLeaveChange } = props;
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const insets = useSafeAreaInsets();
  const compact = useLayoutSize().tier === 'compact';
  const columnStyles = useColumnScrollStyles();
  const game = t(getGameMeta(gameId).i18nKey);
  const hasFailed = phase === 'settleFailed';
  const saved = phase === 'settled' ? result : null;
  const score = useRef<View>(null);
  useContentFocus(score, phase);

  return (
    <View testID="game-result" style={{ flex: 1, backgroundColor: surface.appBackground }}>
      <GameStateHeader title="" onClose={hasFailed ? () => onConfirmingLeaveChange(true) : onClose} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={[{ flex: 1 }, columnStyles.style]}
        contentContainerStyle={[
          columnStyles.contentContainerStyle,
          { flexGrow: 1, paddingBottom: compact ? 0 : 24 },
          !compact && WIDE_QUESTION_COLUMN_STYLE,
        ]}
      >
        <View ref={score} style={{ gap: 20, paddingHorizontal: 20, paddingTop: 12, paddingBottom: 24 }}>
          {hasFailed && error && <UnsavedScore game={game} message={error.message} />}
          {!hasFailed && !saved && <SavingScore game={game} />}
          {saved && (
            <>
              <SavedScore game={game} score={saved.score} isRecord={saved.isPersonalBest} />
              <ResultStats xpEarned={saved.xpEarned} stats={stats} />
            </>
          )}
        </View>
        <PageSheet testID="game-result-sheet" style={compact && { flexGrow: 1 }}>
          <ResultWordList
            gameId={gameId}
            words={words}
            srs={saved && new Map(saved.cards.map(({ cardId, srs }) => [cardId, srs]))}
            onReplay={onReplay}
          />
          {saved && words.length > 0 && (
            <View style={{ height: 1, marginHorizontal: 8, backgroundColor: surface.border }} />
          )}
          {saved && <WeeklyXpPreview rankAtStart={rankAtStart} />}
          {compact && (
            <>
              <View style={{ flexGrow: 1, minHeight: 16 }} />
              <View style={{ paddingHorizontal: 12, paddingBottom: Math.max(24, insets.bottom + 16) }}>
                <PrimaryAction {...props} isSaved={saved !== null} />
              </View>
            </>
          )}
        </PageSheet>
      </ScrollView>
      {!compact && (
        <WideFooter
          testID="game-result-footer"
          spanStyle={columnStyles.style}
          primaryAction={<PrimaryAction {...props} isSaved={saved !== null} />}
        />
      )}
      <ExitConfirmModal
        visible={hasFailed && confirmingLeave}
        title={t('native.result.unsaved.leaveTitle')}
        description={t('native.result.unsaved.leaveBody')}
        continueLabel={t('native.result.unsaved.stay')}
        exitLabel={t('native.result.unsaved.leave')}
        onCancel={() => onConfirmingLeaveChange(false)}
        onConfirm={onClose}
      />
    </View>
  );
}

function PrimaryAction(props: GameResultProps & { isSaved: boolean }) {
  const { phase, starting, isSaved, onRetrySettle, onPlayAgain } = props;
  const { t } = useTranslation('games');
  if (phase === 'settleFailed') {
    return (
      <PrimaryButton tone="primary" icon="refresh" testID="game-result-retry" onPress={() => onRetrySettle()}>
        {t('native.result.unsaved.retry')}
      </PrimaryButton>
    );
  }
  return <PlayAgainButton disabled={!isSaved || starting} starting={starting} onPress={onPlayAgain} />;
}

interface PlayAgainButtonProps {
  disabled: boolean;
  starting: boolean;
  onPress: () => void;
}

export function PlayAgainButton({ disabled, starting, onPress }: PlayAgainButtonProps) {
  const { t } = useTranslation('games');
  const label = t('common.playAgain');
  return (
    <PrimaryButton
      tone="primary"
      icon="replay"
      testID="game-result-play-again"
      accessibilityLabel={label}
      disabled={disabled}
      loading={starting}
      onPress={() => onPress()}
    >
      {label}
    </PrimaryButton>
  );
}
