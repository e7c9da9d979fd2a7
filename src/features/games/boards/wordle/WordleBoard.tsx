import { useEffect, useEffectEvent, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';

import { ThaiKeyboard } from '@/features/exercises/keyboard/ThaiKeyboard';
import { useWebThaiPhysicalKeys } from '@/features/lessonKit/questionKit/webKeys';
import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { useToast } from '@/stores/toastStore';
import { PAGE_SHEET_PADDING } from '@/ui/sheet/PageSheet';
import { useToastBottomAnchor } from '@/ui/toast/toastAnchors';

import type { WordleAction } from '../../engines/wordle/engine';
import type { WordleSession } from '../../engines/wordle/session';
import { isRowFull } from '../../engines/wordle/word';
import type { GameBoardProps, GameEffectsChannel } from '../types';
import { ClueRow, ComposePreview } from './ClueRow';
import { useRowReveal } from './useRowReveal';
import { WordEndCard } from './WordEndCard';
import { WordleGrid } from './WordleGrid';
import { KEPT_ROWS, missingCellCount, shownKeyStates } from './wordleViews';

const LARGEST_CELL = 52;
const SECTION_GAP = 8;
const MIN_GRID_HEIGHT = 118;
const FOLD_LINE_HEIGHT = 23;

export function WordleBoard(props: GameBoardProps<WordleSession, WordleAction>) {
  const { boardSize, layout, state, dispatch, effects, paused, reducedMotion, colors, onSettle } = props;
  const { word, results, index } = state;
  const flippingRow = useRowReveal(word, reducedMotion);
  const isRevealing = flippingRow !== null;
  const isPlaying = word.status === 'playing';
  const isStacked = layout === 'stack';
  const isFolded = word.status === 'lost' && word.rows.length > KEPT_ROWS;
  const sections = useSectionHeights(isStacked ? props.onMinHeight : undefined, isFolded);
  useMissingToast(effects, missingCellCount(word.current));

  // Its cells have to come to rest first.
  const result = isRevealing ? undefined : results.at(index);
  return (
    <View testID="wordle-board" style={{ ...boardSize, gap: SECTION_GAP }}>
      <View testID="wordle-top" onLayout={sections.onTopLayout}>
        <ClueRow word={word} />
        {isPlaying && <ComposePreview cells={isRevealing ? [] : word.current} />}
      </View>
      {isStacked ? (
        <View testID="wordle-grid-area" style={{ flex: 1 }}>
          <WordleGrid
            word={word}
            flippingRow={flippingRow}
            effects={effects}
            width={boardSize.width}
            largest={LARGEST_CELL}
            reducedMotion={reducedMotion}
            judge={colors.judge}
          />
        </View>
      ) : (
        <View style={{ flex: 1 }} />
      )}
      <View testID="wordle-bottom" onLayout={sections.onBottomLayout}>
        {result ? (
          <WordEndCard state={state} result={result} dispatch={dispatch} onSettle={onSettle} />
        ) : (
          <Keyboard
            state={state}
            flippingRow={flippingRow}
            isOpen={!paused && isPlaying && !isRevealing}
            isStacked={isStacked}
            dispatch={dispatch}
          />
        )}
      </View>
    </View>
  );
}

interface KeyboardProps {
  state: WordleSession;
  flippingRow: number | null;
  isOpen: boolean;
  isStacked: boolean;
  dispatch: (action: WordleAction) => void;
}

function Keyboard({ state: { word }, flippingRow, isOpen, isStacked, dispatch }: KeyboardProps) {
  const { t } = useTranslation('games');
  const insets = useSafeAreaInsets();
  const onLayout = useToastBottomAnchor();
  const send = (action: WordleAction) => {
    if (isOpen) dispatch(action);
  };
  const type = (char: string) => send({ type: 'typeChar', char });
  const erase = () => send({ type: 'backspace' });
  const submit = () => send({ type: 'submitRow' });
  useWebThaiPhysicalKeys(isOpen, { onChar: type, onBackspace: erase, onEnter: submit });
  return (
    <View
      onLayout={onLayout}
      style={
        // Over the sheet's padding, to the edges of the screen.
        isStacked && {
          marginHorizontal: -PAGE_SHEET_PADDING,
          marginBottom: -(PAGE_SHEET_PADDING + insets.bottom),
        }
      }
    >
      <ThaiKeyboard
        onKey={type}
        onBackspace={erase}
        onEnter={submit}
        enterEnabled={word.status === 'playing' && isRowFull(word)}
        enterTappableWhenDisabled
        labels={{
          keyboard: t('spelling.keyboard'),
          shift: t('spelling.shift'),
          backspace: t('spelling.backspace'),
          space: t('spelling.space'),
          enter: t('wordle.submit'),
        }}
        keyStates={shownKeyStates(word, flippingRow)}
        hideSpace
        inline={!isStacked}
      />
    </View>
  );
}

/** A row that was handed in too early: how many cells are still empty. */
function useMissingToast(effects: GameEffectsChannel, missing: number): void {
  const { t } = useTranslation('games');
  const toast = useToast();
  const tell = useEffectEvent(() => toast.show(t('native.wordle.missing', { n: missing }), 'info'));
  useEffect(
    () =>
      effects.subscribe((effect) => {
        if (effect.type === 'flashError' && effect.target === 'row') tell();
      }),
    [effects],
  );
}

/** Tells the page how high the board has to be at least. */
function useSectionHeights(onMinHeight: ((height: number) => void) | undefined, isFolded: boolean) {
  const [top, setTop] = useState<number | null>(null);
  const [bottom, setBottom] = useState<number | null>(null);
  const grid = MIN_GRID_HEIGHT + (isFolded ? FOLD_LINE_HEIGHT : 0);
  const total = top === null || bottom === null ? null : Math.ceil(top + grid + bottom + 2 * SECTION_GAP);
  const report = useEffectEvent((height: number) => onMinHeight?.(height));
  useEffect(() => {
    if (total !== null) report(total);
  }, [total]);
  const heightOf = ({ nativeEvent }: LayoutChangeEvent) => nativeEvent.layout.height;
  return {
    onTopLayout: (event: LayoutChangeEvent) => setTop(heightOf(event)),
    onBottomLayout: (event: LayoutChangeEvent) => setBottom(heightOf(event)),
  };
}
