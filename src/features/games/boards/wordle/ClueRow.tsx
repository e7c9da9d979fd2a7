import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAnnouncedChange } from '@/platform/announce/useAnnouncedChange';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { WordleWordState } from '../../engines/wordle/word';
import { clueSense } from '../spelling/clueSense';
import { composeCells } from './wordleViews';

export const COMPOSE_PREVIEW_HEIGHT = 44;

/** What the word means. */
export function ClueRow({ word }: { word: WordleWordState }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { card, answer, assists, status } = word;
  const isHelped = assists.includes('ipa');
  useAnnouncedChange((isHelped && card.ipa) || '');
  const showsIpa = isHelped || status === 'won' || status === 'lost';
  return (
    <View
      testID="wordle-clue"
      style={{
        gap: 2,
        paddingHorizontal: 12,
        paddingVertical: 8,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 }}>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{t('native.wordle.clue')}</Text>
        <Text style={{ flexShrink: 1, fontSize: 17, fontWeight: '600', color: surface.text }}>
          {card.translation}
        </Text>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>
          {`${clueSense(card)}${t('native.wordle.cells', { n: answer.length })}`}
        </Text>
      </View>
      {!!card.ipa && showsIpa && (
        <IpaText testID="wordle-clue-ipa" fontSize={15} color={surface.text} textAlign="left">
          {card.ipa}
        </IpaText>
      )}
    </View>
  );
}

/** The typed cells as one word. */
export function ComposePreview({ cells }: { cells: readonly (string | null)[] }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const text = composeCells(cells);
  return (
    <View
      testID="wordle-compose-preview"
      style={{
        height: COMPOSE_PREVIEW_HEIGHT,
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 10,
      }}
    >
      {text !== '' && (
        <>
          <View
            style={{
              paddingHorizontal: 8,
              paddingVertical: 2,
              borderRadius: 999,
              backgroundColor: surface.muted,
            }}
          >
            <Text maxFontSizeMultiplier={1.2} style={{ fontSize: 11, color: surface.mutedText }}>
              {t('native.wordle.preview')}
            </Text>
          </View>
          <ThaiRNText
            testID="wordle-compose-word"
            numberOfLines={1}
            maxFontSizeMultiplier={1}
            preserveLineHeight
            style={{ flexShrink: 1, fontSize: 30, color: surface.text }}
          >
            {text}
          </ThaiRNText>
        </>
      )}
    </View>
  );
}
