import { useState } from 'react';
import { View } from 'react-native';

import type { GameId } from '@/features/gameKit/vocabulary';
import type { ReviewNote } from '@/features/gameKit/wireSchemas';
import { useTranslation } from '@/locales/i18n';
import { TextLink } from '@/ui/buttons/TextLink';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { ReplayButton } from '../chrome/RecentWords';
import type { ResultWord } from '../engines/cards';
import type { CardOutcome } from '../engines/types';
import type { GamesTranslate } from '../types';

const FIRST_SHOWN = 5;

export interface AnsweredWord extends ResultWord {
  outcome: CardOutcome;
}

export function outcomeNote(gameId: GameId, outcome: CardOutcome, t: GamesTranslate): string {
  if (outcome.result === 'touched') return t('native.result.outcome.touched');
  if (outcome.result === 'failed') return t(`native.result.outcome.failed.${gameId}`);
  if (outcome.assisted) return t('native.result.outcome.assisted');
  return outcome.attempts === undefined
    ? t(`native.result.outcome.solved.${gameId}`)
    : t('native.result.outcome.attempt', { n: outcome.attempts });
}

/** What the game changed for the word's reviews; null when nothing. */
export function srsNote(outcome: CardOutcome, srs: ReviewNote | undefined, t: GamesTranslate): string | null {
  if (srs === 'skipped_today') return t('native.result.srs.today');
  if (srs !== 'written') return null;
  return t(outcome.result === 'solved' ? 'native.result.srs.advanced' : 'native.result.srs.next');
}

interface ResultWordListProps {
  gameId: GameId;
  words: AnsweredWord[];
  /** By card id; null until the score is saved. */
  srs: ReadonlyMap<string, ReviewNote> | null;
  onReplay: (cardId: string) => void;
}

export function ResultWordList({ gameId, words, srs, onReplay }: ResultWordListProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const [isExpanded, setExpanded] = useState(false);
  if (words.length === 0) return null;
  const shown = isExpanded ? words : words.slice(0, FIRST_SHOWN);
  const hidden = words.length - shown.length;
  const comesBack = words.some(
    ({ cardId, outcome }) => outcome.result === 'failed' && srs?.get(cardId) === 'written',
  );
  return (
    <View style={{ paddingHorizontal: 8, paddingVertical: 12 }}>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          justifyContent: 'space-between',
          columnGap: 12,
          marginBottom: 8,
        }}
      >
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={{ fontSize: 16, fontWeight: '600', color: surface.text }}
        >
          {t('native.result.words.title')}
        </Text>
        {hidden > 0 ? (
          <TextLink testID="game-result-words-more" onPress={() => setExpanded(true)}>
            {t('native.result.words.more', { n: hidden })}
          </TextLink>
        ) : (
          <Text testID="game-result-words-meta" style={{ fontSize: 13, color: surface.mutedText }}>
            {comesBack
              ? t('native.result.words.reviewNote')
              : t('native.result.words.count', { count: words.length })}
          </Text>
        )}
      </View>
      {shown.map((word, index) => (
        <WordRow
          key={word.cardId}
          word={word}
          note={[outcomeNote(gameId, word.outcome, t), srsNote(word.outcome, srs?.get(word.cardId), t)]
            .filter(Boolean)
            .join(' · ')}
          isFirst={index === 0}
          onReplay={() => onReplay(word.cardId)}
        />
      ))}
    </View>
  );
}

interface WordRowProps {
  word: AnsweredWord;
  note: string;
  isFirst: boolean;
  onReplay: () => void;
}

function WordRow({ word, note, isFirst, onReplay }: WordRowProps) {
  const { surface } = useAppTheme();
  const { cardId, thai, ipa, translation } = word;
  return (
    <View
      testID={`game-result-word-${cardId}`}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        paddingVertical: 6,
        borderTopWidth: isFirst ? 0 : 1,
        borderTopColor: surface.border,
      }}
    >
      <ReplayButton thai={thai} size={32} testID={`game-result-word-play-${cardId}`} onPress={onReplay} />
      <View
        style={{
          flex: 1,
          minWidth: 0,
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'baseline',
          columnGap: 8,
        }}
      >
        <ThaiRNText numberOfLines={1} style={{ flexShrink: 0, fontSize: 20, color: surface.text }}>
          {thai}
        </ThaiRNText>
        {!!ipa && (
          <IpaText fontSize={14} color={surface.mutedText} textAlign="left" numberOfLines={1}>
            {ipa}
          </IpaText>
        )}
        <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 14, color: surface.text }}>
          {translation}
        </Text>
      </View>
      <Text
        testID={`game-result-word-note-${cardId}`}
        style={{ maxWidth: '40%', fontSize: 12, textAlign: 'right', color: surface.mutedText }}
      >
        {note}
      </Text>
    </View>
  );
}
