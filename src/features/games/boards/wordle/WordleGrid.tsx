import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { knownCorrect, type WordleWordState } from '../../engines/wordle/word';
import type { GameColors, GameEffectsChannel } from '../../types';
import { GuessRow } from './GuessRow';
import { CELL_GAP, guessCellSize, type GuessRowModel, KEPT_ROWS } from './wordleViews';

interface WordleGridProps {
  word: WordleWordState;
  flippingRow: number | null;
  effects: GameEffectsChannel;
  width: number;
  largest: number;
  reducedMotion: boolean;
  judge: GameColors['judge'];
}

function rowsOf(word: WordleWordState, flippingRow: number | null, count: number): GuessRowModel[] {
  const { rows, current, answer } = word;
  const submitted = rows.map((row, index): GuessRowModel => ({
    kind: 'submitted',
    ...row,
    flipping: index === flippingRow,
  }));
  const isTyping = word.status === 'playing' && flippingRow === null;
  return Array.from({ length: count }, (_, index) => {
    if (index < submitted.length) return submitted[index];
    if (index > submitted.length || !isTyping) return { kind: 'empty' };
    return { kind: 'current', cells: current, knownCorrect: knownCorrect(word), answer };
  });
}

/** Every try of one word, with the row being typed in sight. */
export function WordleGrid(props: WordleGridProps) {
  const { word, flippingRow, effects, width, largest, reducedMotion, judge } = props;
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const [height, setHeight] = useState<number | null>(null);
  const shake = useRowToShake(effects, word.rows.length);

  const cellCount = word.answer.length;
  const folded = word.status === 'lost' ? Math.max(0, word.rows.length - KEPT_ROWS) : 0;
  const rowCount = folded > 0 ? word.rows.length : Math.max(word.maxAttempts, word.rows.length);
  const size = guessCellSize({ width, height, cellCount, rowCount: rowCount - folded, largest });
  const scroll = useScrollToRow({
    row: Math.min(word.rows.length, rowCount - 1),
    size,
    height: folded > 0 ? null : height,
    animated: !reducedMotion,
  });
  return (
    <ScrollView
      ref={scroll}
      testID="wordle-grid-scroll"
      nestedScrollEnabled
      showsVerticalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={{ flex: 1, width }}
      contentContainerStyle={{ flexGrow: 1, justifyContent: 'center' }}
    >
      {folded > 0 && (
        <Text
          testID="wordle-grid-folded"
          style={{ marginBottom: 6, fontSize: 12, textAlign: 'center', color: surface.mutedText }}
        >
          {t('native.wordle.folded', { n: folded, count: folded })}
        </Text>
      )}
      <View testID="wordle-grid" style={{ gap: CELL_GAP }}>
        {rowsOf(word, flippingRow, rowCount)
          .map((row, index) => (
            <GuessRow
              key={`${word.card.id}-${index}`}
              index={index}
              row={row}
              cellCount={cellCount}
              size={size}
              shake={shake.row === index ? shake.count : 0}
              reducedMotion={reducedMotion}
              judge={judge}
            />
          ))
          .slice(folded)}
      </View>
    </ScrollView>
  );
}

/** A row that was handed in too early. */
function useRowToShake(effects: GameEffectsChannel, row: number) {
  const [shake, setShake] = useState({ row: -1, count: 0 });
  const receive = useEffectEvent(() => setShake(({ count }) => ({ row, count: count + 1 })));
  useEffect(
    () =>
      effects.subscribe((effect) => {
        if (effect.type === 'flashError' && effect.target === 'row') receive();
      }),
    [effects],
  );
  return shake;
}

interface RowInSight {
  row: number;
  size: number;
  /** null where nothing is to be scrolled. */
  height: number | null;
  animated: boolean;
}

function useScrollToRow({ row, size, height, animated }: RowInSight) {
  const scroll = useRef<ScrollView>(null);
  useEffect(() => {
    if (height === null) return;
    const y = Math.max(0, row * (size + CELL_GAP) + size - height);
    scroll.current?.scrollTo({ y, animated });
  }, [row, size, height, animated]);
  return scroll;
}
