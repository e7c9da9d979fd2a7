import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useWebEnterKey } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';
import { useContentFocus } from '@/platform/pageFocus/pageFocus';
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
  /** Has no room for the last try, which stands in the grid. */
  isLow: boolean;
}

/** After a word: what it was, and how it went. */
export function WordEndCard({ state, result, dispatch, onSettle, isLow }: WordEndCardProps) {
  const { t } = useTranslation('games');
  const isSolved = result.outcome !== 'failed';
  const { success, danger } = useStatusTonal();
  const color = (isSolved ? success : danger).on;
  const lastRow = state.word.rows.at(-1);
  const gap = isLow ? 6 : 12;
  const texts = useRef<View>(null);
  useContentFocus(texts, result.card.id);
  return (
    <TonalSurface
      tonal={isSolved ? 'success' : 'danger'}
      testID={isSolved ? 'wordle-end-solved' : 'wordle-end-failed'}
      style={{ gap, padding: isLow ? 12 : 16 }}
    >
      <View ref={texts} aria-live="polite" style={{ gap }}>
        <Text accessibilityRole="header" aria-level={2} style={{ fontSize: 18, fontWeight: '600', color }}>
          {t(isSolved ? 'native.wordle.solvedTitle' : 'native.wordle.failedTitle')}
        </Text>
        {isSolved || !lastRow || isLow ? (
          <Answer result={result} color={color} size={isLow ? 30 : 40} />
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
              <Answer result={result} color={color} size={40} />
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

interface AnswerProps {
  result: WordleWordResult;
  color: string;
  size: number;
}

function Answer({ result: { card }, color, size }: AnswerProps) {
  const { t } = useTranslation('games');
  const play = useSpokenWord(cardAudioCards([card])[0]);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <View style={{ flex: 1, minWidth: 0 }}>
        <ThaiRNText testID="wordle-end-answer" style={{ fontSize: size, color }}>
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

function GoOn({ state, dispatch, onSettle }: Omit<WordEndCardProps, 'result' | 'isLow'>) {
  const { t } = useTranslation('games');
  const [isPressed, setPressed] = useState(false);
  const isWaiting = onSettle ? isPressed : !hasNextWord(state);
  const goOn = () => {
    if (!onSettle) dispatch({ type: 'nextWord' });
    else {
      setPressed(true);
      onSettle();
    }
  };
  useWebEnterKey(goOn, !isWaiting);
  return (
    <PrimaryButton
      tone="primary"
      testID={onSettle ? 'wordle-see-results' : 'wordle-next-word'}
      loading={isWaiting}
      onPress={goOn}
    >
      {t(onSettle ? 'wordle.finish' : 'wordle.nextWord')}
    </PrimaryButton>
  );
}
