import type { ReactNode } from 'react';
import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId } from '@/features/gameKit/vocabulary';
import type { LearnedEmpty } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { LinearProgressIndicator } from '@/ui/numbers/LinearProgressIndicator';
import { EmptyState } from '@/ui/states/PageFlowState';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GameStateHeader } from '../chrome/GameStateHeader';
import { hubBackLabelKey, openCourseUnit, openLearn, openWordLists, settingsOpener } from '../gameNavigation';
import type { GamesTranslate } from '../types';

interface StateFrameProps {
  gameId: GameId;
  onClose: () => void;
  children: ReactNode;
}

/** Of what a game shows in place of its introduction. */
export function StateFrame({ gameId, onClose, children }: StateFrameProps) {
  const { t } = useTranslation('games');
  return (
    <View style={{ flex: 1 }}>
      <GameStateHeader title={t(getGameMeta(gameId).i18nKey)} onClose={onClose} />
      {children}
    </View>
  );
}

type EmptyReason = LearnedEmpty['emptyReason'];

const WAY_OUT: Readonly<Record<EmptyReason, () => () => void>> = {
  no_learned_words: () => openLearn,
  out_of_scope_words: () => openWordLists,
  current_list_no_learned: () => openWordLists,
  not_enough_learned_words: () => openLearn,
  no_translated_words: () => openLearn,
  no_due_words: () => openLearn,
  pool_exhausted: () => openLearn,
  scope_uwe_only: settingsOpener,
};

interface NotEnoughWordsProps {
  gameId: GameId;
  empty: LearnedEmpty;
  /** There while the words come from a lesson. */
  unit?: { onPlayAllLearned: () => void };
  onClose: () => void;
}

/** There are too few words for a game: why, how many are missing, and where to get them. */
export function NotEnoughWords({ gameId, empty, unit, onClose }: NotEnoughWordsProps) {
  const { t } = useTranslation('games');
  const { playableCount, minRequired } = empty;
  const isCount =
    empty.emptyReason === 'not_enough_learned_words' || empty.emptyReason === 'no_translated_words';
  const lesson = isCount ? unit : undefined;
  const texts = lesson ? lessonTexts(gameId, empty, t) : reasonTexts(gameId, empty, t);
  return (
    <StateFrame gameId={gameId} onClose={onClose}>
      <EmptyState
        testID="game-not-enough-words"
        icon="menu_book"
        title={texts.title}
        description={texts.body}
        action={
          <>
            {isCount && minRequired > 0 && (
              <WordProgress label={texts.progressLabel} have={playableCount} need={minRequired} />
            )}
            <Note>{texts.note}</Note>
            <PrimaryButton
              tone="primary"
              testID="game-not-enough-primary"
              onPress={lesson ? openCourseUnit : WAY_OUT[empty.emptyReason]()}
            >
              {texts.action}
            </PrimaryButton>
            {lesson ? (
              <SecondaryPressable
                size="lg"
                testID="game-not-enough-play-all"
                onPress={() => lesson.onPlayAllLearned()}
              >
                {t('native.status.notEnough.unit.playAll')}
              </SecondaryPressable>
            ) : (
              <SecondaryPressable size="lg" testID="game-not-enough-switch" onPress={() => onClose()}>
                {t(hubBackLabelKey('native.status.switchGame'))}
              </SecondaryPressable>
            )}
          </>
        }
      />
    </StateFrame>
  );
}

const missingWords = ({ minRequired, playableCount }: LearnedEmpty) =>
  Math.max(0, minRequired - playableCount);

function lessonTexts(gameId: GameId, { playableCount, minRequired }: LearnedEmpty, t: GamesTranslate) {
  const game = t(getGameMeta(gameId).i18nKey);
  return {
    title: t('native.status.notEnough.unit.title'),
    body: t('native.status.notEnough.unit.body', { game, need: minRequired, have: playableCount }),
    note: t('native.status.notEnough.unit.note'),
    progressLabel: t('native.status.notEnough.unit.progressLabel'),
    action: t('native.status.notEnough.unit.action'),
  };
}

function reasonTexts(gameId: GameId, empty: LearnedEmpty, t: GamesTranslate) {
  const { emptyReason, learnedCount, playableCount, minRequired, wordListName } = empty;
  // A list without a name is told of as any too small choice of words.
  const reason =
    emptyReason === 'current_list_no_learned' && !wordListName ? 'no_learned_words' : emptyReason;
  const values = {
    count: missingWords(empty),
    need: minRequired,
    have: playableCount,
    missing: learnedCount - playableCount,
    name: wordListName ?? '',
    game: t(getGameMeta(gameId).i18nKey),
  };
  return {
    title: t(`native.status.notEnough.reasons.${reason}.title`, values),
    body: t(`native.status.notEnough.reasons.${reason}.body`, { ...values, count: playableCount }),
    note: wordListName
      ? t('native.status.notEnough.scopeNoteNamed', { name: wordListName })
      : t('native.status.notEnough.scopeNote'),
    progressLabel: t('native.status.notEnough.progressLabel'),
    action: t(`native.status.notEnough.reasons.${emptyReason}.action`, values),
  };
}

function Note({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <Text style={{ fontSize: 13, lineHeight: 19, color: surface.mutedText }}>{children}</Text>;
}

function WordProgress({ label, have, need }: { label: string; have: number; need: number }) {
  const { surface, brandPrimary } = useAppTheme();
  return (
    <View style={{ gap: 8 }}>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <Text style={{ fontSize: 14, color: surface.text }}>{label}</Text>
        <Text
          testID="game-not-enough-count"
          style={{ fontSize: 14, fontWeight: '600', fontVariant: ['tabular-nums'], color: surface.text }}
        >
          {`${have} / ${need}`}
        </Text>
      </View>
      <LinearProgressIndicator
        testID="game-not-enough-progress"
        progress={(have / need) * 100}
        color={brandPrimary}
        trackColor={surface.muted}
        height={8}
      />
    </View>
  );
}
