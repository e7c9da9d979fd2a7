import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { announce } from '@/platform/announce/announce';
import { useAnnouncedChange } from '@/platform/announce/useAnnouncedChange';
import { getToast, hideToast, useToast } from '@/stores/toastStore';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';

import type { WordleAction } from '../../engines/wordle/engine';
import type { WordleSession } from '../../engines/wordle/session';
import { isRowFull, type WordleWordState } from '../../engines/wordle/word';
import type { GameBoardProps, GameEffectsChannel } from '../../types';
import { isLowBoard } from '../lowBoard';
import { SpellingKeyboard } from '../spelling/SpellingKeyboard';
import { useMeasuredHeight, useMinHeight } from '../spelling/useMeasuredHeight';
import { ClueRow, ComposePreview } from './ClueRow';
import { useRowReveal } from './useRowReveal';
import { WordEndCard } from './WordEndCard';
import { WordleGrid } from './WordleGrid';
import { composeCells, KEPT_ROWS, missingCellCount, shownKeyStates } from './wordleViews';

const LARGEST_CELL = 52;
const SECTION_GAP = 8;
const MIN_GRID_HEIGHT = 118;
const FOLD_LINE_HEIGHT = 23;
/** It covers cells. */
const MISSING_TOAST_MS = 2000;
const DOUBLE_TAP_MS = 300;

export function WordleBoard(props: GameBoardProps<WordleSession, WordleAction>) {
  const { boardSize, layout, state, dispatch, effects, paused, reducedMotion, colors, onSettle } = props;
  const { word, results, index } = state;
  const flippingRow = useRowReveal(word, reducedMotion);
  const isRevealing = flippingRow !== null;
  const isPlaying = word.status === 'playing';
  const isStacked = layout === 'stack';
  // Then there is room for the clue and the keyboard, or for the end of a word.
  const isLow = !isStacked && isLowBoard(boardSize);
  const isFolded = word.status === 'lost' && word.rows.length > KEPT_ROWS;
  const top = useMeasuredHeight();
  const bottom = useMeasuredHeight();
  const gridHeight = MIN_GRID_HEIGHT + (isFolded ? FOLD_LINE_HEIGHT : 0);
  useMinHeight([top.height, SECTION_GAP, gridHeight, SECTION_GAP, bottom.height], props.onMinHeight);
  useMissingToast(effects, missingCellCount(word.current));
  const typed = isPlaying && !isRevealing ? word.current : [];
  useAnnouncedChange(composeCells(typed));
  useAnnouncedRow(word, isRevealing);

  // Its cells have to come to rest first.
  const result = isRevealing ? undefined : results.at(index);
  return (
    <View testID="wordle-board" style={{ ...boardSize, gap: SECTION_GAP }}>
      <View testID="wordle-top" onLayout={top.onLayout}>
        {!(isLow && result) && <ClueRow word={word} />}
        {isPlaying && !isLow && <ComposePreview cells={typed} />}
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
      <View testID="wordle-bottom" onLayout={bottom.onLayout}>
        {result ? (
          <ToastAnchorView>
            <WordEndCard
              state={state}
              result={result}
              dispatch={dispatch}
              onSettle={onSettle}
              isLow={isLow}
            />
          </ToastAnchorView>
        ) : (
          <Keyboard
            state={state}
            flippingRow={flippingRow}
            isOpen={!paused && isPlaying && !isRevealing}
            layout={layout}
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
  layout: GameBoardProps['layout'];
  dispatch: (action: WordleAction) => void;
}

function Keyboard({ state: { word }, flippingRow, isOpen, layout, dispatch }: KeyboardProps) {
  const { t } = useTranslation('games');
  const isSettled = useIsSettled();
  return (
    <SpellingKeyboard
      layout={layout}
      isOpen={isOpen}
      onChar={(char) => dispatch({ type: 'typeChar', char })}
      onBackspace={() => dispatch({ type: 'backspace' })}
      enter={{
        label: t('wordle.submit'),
        enabled: word.status === 'playing' && isRowFull(word),
        onPress() {
          if (isSettled) dispatch({ type: 'submitRow' });
        },
      }}
      keyStates={shownKeyStates(word, flippingRow)}
    />
  );
}

/** Whoever taps "Next word" twice hits the enter key, which has just taken its place. */
function useIsSettled(): boolean {
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(true), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return isSettled;
}

/** How a try was judged, once its cells have turned. The end of a word has a text of its own. */
function useAnnouncedRow({ rows, status }: WordleWordState, isRevealing: boolean): void {
  const { t } = useTranslation('games');
  const tell = useEffectEvent(() => {
    const row = rows.at(-1);
    if (!row || status !== 'playing') return;
    announce(row.guess.map((char, n) => `${char} ${t(`native.wordle.state.${row.states[n]}`)}`).join(', '));
  });
  const wasRevealing = useRef(false);
  useEffect(() => {
    if (wasRevealing.current && !isRevealing) tell();
    wasRevealing.current = isRevealing;
  }, [isRevealing]);
}

/** A row that was handed in too early: how many cells are still empty. Once none is, nobody needs to know. */
function useMissingToast(effects: GameEffectsChannel, missing: number): void {
  const { t } = useTranslation('games');
  const toast = useToast();
  const shownId = useRef<number>(undefined);
  const tell = useEffectEvent(() => {
    toast.show(t('native.wordle.missing', { n: missing }), 'info', { duration: MISSING_TOAST_MS });
    shownId.current = getToast()?.id;
  });
  useEffect(
    () =>
      effects.subscribe((effect) => {
        if (effect.type === 'flashError' && effect.target === 'row') tell();
      }),
    [effects],
  );
  const isFull = missing === 0;
  useEffect(() => {
    if (isFull && shownId.current !== undefined && getToast()?.id === shownId.current) hideToast();
  }, [isFull]);
}
