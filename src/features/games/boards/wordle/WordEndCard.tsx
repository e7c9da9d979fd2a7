import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { TonalSurface, useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';

import { cardAudioCards } from '../../engines/cards';
import type { WordleAction } from '../../engines/wordle/engine';
import { hasNextWord, type WordleSession, type WordleWordResult } from '../../engines/wordle/session';
import { useSpokenWord } from '../spelling/useSpokenWord';
import { composeCells } from './wordleViews';

interface WordEndCardProps {
  state: WordleSession;
  result: WordleWordResult;
  dispatch: (action: WordleAction) => void;
  /** There once the game is over. */
  onSettle?: () => void;
}

/** After a word: what it was, and how it went. */
export function WordEndCard({ state, result, dispatch, onSettle }: WordEndCardProps) {
  const { t } = useTranslation('games');
  const isSolved = result.outcome !== 'failed';
  const { success, danger } = useStatusTonal();
  const color = (isSolved ? success : danger).on;
  const lastRow = state.word.rows.at(-1);
  return (
    <TonalSurface
      tonal={isSolved ? 'success' : 'danger'}
      testID={isSolved ? 'wordle-end-solved' : 'wordle-end-failed'}
      style={{ gap: 12, padding: 16 }}
    >
      <View aria-live="polite" style={{ gap: 12 }}>
        <Text accessibilityRole="header" style={{ fontSize: 18, fontWeight: '600', color }}>
          {t(isSolved ? 'native.wordle.solvedTitle' : 'native.wordle.failedTitle')}
        </Text>
        {isSolved || !lastRow ? (
          <Answer result={result} color={color} />
        ) : (
          <View style={{ flexDirection: 'row', gap: 16 }}>
            <View style={{ flex: 1, minWidth: 0 }}>
              <Text style={{ fontSize: 12, color }}>{t('native.wordle.lastGuess')}</Text>
              <ThaiRNText testID="wordle-end-last-guess" style={{ fontSize: 28, color }}>
                {composeCells(lastRow.guess)}
              </ThaiRNText>
            </View>
            <View style={{ flex: 2, minWidth: 0 }}>
              <Text style={{ fontSize: 12, color }}>{t('native.wordle.answer')}</Text>
              <Answer result={result} color={color} />
            </View>
          </View>
        )}
        <Text testID="wordle-end-line" style={{ fontSize: 14, color }}>
          {isSolved
            ? t('native.wordle.solvedLine', { n: result.attemptsUsed, score: result.score })
            : t('native.wordle.failedLine')}
        </Text>
      </View>
      <GoOn key={result.card.id} state={state} dispatch={dispatch} onSettle={onSettle} />
    </TonalSurface>
  );
}

function Answer({ result: { card }, color }: { result: WordleWordResult; color: string }) {
  const { t } = useTranslation('games');
  const play = useSpokenWord(cardAudioCards([card])[0]);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View style={{ flex: 1, minWidth: 0 }}>
        <ThaiRNText testID="wordle-end-answer" style={{ fontSize: 40, color }}>
          {card.thai}
        </ThaiRNText>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 6 }}>
          {!!card.ipa && (
            <IpaText fontSize={15} color={color} textAlign="left">
              {card.ipa}
            </IpaText>
          )}
          <Text style={{ flexShrink: 1, fontSize: 15, color }}>
            {`${card.ipa ? '· ' : ''}${card.translation}`}
          </Text>
        </View>
      </View>
      <RoundButton testID="wordle-end-play" accessibilityLabel={t('spelling.listen')} onPress={play}>
        <VelmarionIcon name="volume_up" size={22} color={color} accessibilityLabel="" />
      </RoundButton>
    </View>
  );
}

function GoOn({ state, dispatch, onSettle }: Omit<WordEndCardProps, 'result'>) {
  const { t } = useTranslation('games');
  const [isPressed, setPressed] = useState(false);
  if (onSettle) {
    return (
      <PrimaryButton
        tone="primary"
        testID="wordle-see-results"
        loading={isPressed}
        onPress={() => {
          setPressed(true);
          onSettle();
        }}
      >
        {t('wordle.finish')}
      </PrimaryButton>
    );
  }
  return (
    <PrimaryButton
      tone="primary"
      testID="wordle-next-word"
      loading={!hasNextWord(state)}
      onPress={() => dispatch({ type: 'nextWord' })}
    >
      {t('wordle.nextWord')}
    </PrimaryButton>
  );
}
