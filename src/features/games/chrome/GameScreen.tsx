import { type ReactNode, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { GameId } from '@/features/gameKit/vocabulary';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { ColumnScrollArea } from '@/ui/layout/contentColumns';
import { useShortWindow } from '@/ui/layout/contentSize';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { type Size, useMeasuredSize } from '@/ui/layout/useMeasuredSize';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { PAGE_SHEET_PADDING, PageSheet } from '@/ui/sheet/PageSheet';
import { useCardSplitWindow } from '@/ui/states/questionColumn';
import { thaiLineBoxHeight } from '@/ui/thai/ThaiRNText';

import type { ResultWord } from '../engines/cards';
import type { GameEffectsChannel, GameHudModel } from '../types';
import { GameHud } from './GameHud';
import { RECENT_TRANSLATION_HEIGHT, RecentWords } from './RecentWords';

const COLUMN_GAP = 24;
/** Of the score beside the board. */
const ROOMY = { bottomPadding: 24, gap: 24, recentCount: 5 };
const LOW = { bottomPadding: 8, gap: 8, recentCount: 1 };
const LYING_GUTTER = 16;
/** One row: its padding, a Thai line and a translation. */
const RECENT_SLOT_HEIGHT = 12 + thaiLineBoxHeight(18, true) + RECENT_TRANSLATION_HEIGHT;

export interface GameScreenProps {
  gameId: GameId;
  /** Sets the stack's header; takes no room here. */
  header: ReactNode;
  hud: GameHudModel;
  effects: GameEffectsChannel;
  wordOf: (cardId: string) => ResultWord;
  reducedMotion: boolean;
  /** In the order to show. */
  recentWords: ResultWord[];
  /** Below the score there is a row for the newest word. */
  reserveRecentRow: boolean;
  /** Where the board stands below the score, the page scrolls as a whole. */
  pageScroll?: boolean;
  onReplay: (cardId: string) => void;
  renderBoard: (
    boardSize: Size,
    layout: 'stack' | 'split',
    short: boolean,
    onMinHeight?: (height: number) => void,
  ) => ReactNode;
  renderAside?: (width: number, short: boolean, height: number) => ReactNode;
}

/** On a phone lying on its side the board would have no height left below the score. */
export function useLyingPhone(): { frameWidth: number } | null {
  const { width, height } = useWindowSize();
  const { left, right } = useSafeAreaInsets();
  if (height >= LOWEST_UPRIGHT_WINDOW || width <= height) return null;
  return { frameWidth: width - left - right - 2 * LYING_GUTTER };
}

/** A running game: the score beside the board in wide windows, above it in all others. */
export function GameScreen(props: GameScreenProps) {
  const wide = useCardSplitWindow();
  const lying = useLyingPhone();
  if (wide) return <SplitGameScreen {...props} {...ROOMY} frameWidth={wide.frameWidth} />;
  if (lying) {
    // The bar is as wide as the game then.
    const header = <ColumnScrollArea maxWidth={null}>{props.header}</ColumnScrollArea>;
    return <SplitGameScreen {...props} {...LOW} header={header} frameWidth={lying.frameWidth} isLow />;
  }
  return <StackedGameScreen {...props} />;
}

interface ScoreDisplayProps extends GameScreenProps {
  /** The height is needed for something else. */
  inLine?: boolean;
}

function ScoreDisplay({ gameId, hud, effects, wordOf, reducedMotion, inLine = false }: ScoreDisplayProps) {
  const isSmall = useShortWindow() || getGameMeta(gameId).heroSize === 'display-md';
  const size = isSmall ? 'md' : 'lg';
  return <GameHud size={inLine ? 'line' : size} {...{ hud, effects, wordOf, reducedMotion }} />;
}

interface SplitProps extends GameScreenProps {
  frameWidth: number;
  bottomPadding: number;
  gap: number;
  recentCount: number;
  isLow?: boolean;
}

function SplitGameScreen(props: SplitProps) {
  const { frameWidth, bottomPadding, gap, recentCount, isLow = false } = props;
  const { header, recentWords, onReplay, renderBoard, renderAside } = props;
  const short = useShortWindow();
  const insets = useSafeAreaInsets();
  const columnWidth = (frameWidth - COLUMN_GAP) / 2;
  return (
    <View
      testID="game-screen-split"
      style={{
        flex: 1,
        flexDirection: 'row',
        alignSelf: 'center',
        width: frameWidth,
        gap: COLUMN_GAP,
        paddingBottom: Math.max(insets.bottom, bottomPadding),
      }}
    >
      <View testID="game-split-left" style={{ width: columnWidth }}>
        {header}
        <View style={{ flex: 1, marginTop: 12, gap: renderAside ? gap : ROOMY.gap }}>
          <ScoreDisplay {...props} inLine={isLow && renderAside !== undefined} />
          <RecentWords words={recentWords.slice(0, recentCount)} onReplay={onReplay} />
          {renderAside && (
            <MeasuredHeight>{(height) => renderAside(columnWidth, short, height)}</MeasuredHeight>
          )}
        </View>
      </View>
      <View testID="game-split-right" style={{ width: columnWidth }}>
        <GameBoardArea renderBoard={(size) => renderBoard(size, 'split', short)} />
      </View>
    </View>
  );
}

function MeasuredHeight({ children }: { children: (height: number) => ReactNode }) {
  const [height, setHeight] = useState<number | null>(null);
  return (
    <View
      style={{ flex: 1, minHeight: 0 }}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {height !== null && children(height)}
    </View>
  );
}

function StackedGameScreen(props: GameScreenProps) {
  const { header, recentWords, reserveRecentRow, pageScroll = false, onReplay, renderBoard } = props;
  const short = useShortWindow();
  const paddingBottom = PAGE_SHEET_PADDING + useSafeAreaInsets().bottom;
  const [minHeight, setMinHeight] = useState<number | null>(null);
  const top = (
    <View style={{ paddingHorizontal: 16, paddingTop: 12, paddingBottom: 16, gap: 12 }}>
      <ScoreDisplay {...props} />
      {reserveRecentRow && !short && (
        <View testID="game-recent-slot" style={{ minHeight: RECENT_SLOT_HEIGHT }}>
          <RecentWords words={recentWords.slice(0, 1)} onReplay={onReplay} />
        </View>
      )}
    </View>
  );
  if (!pageScroll) {
    return (
      <View testID="game-screen-stack" style={{ flex: 1 }}>
        {header}
        {top}
        <GameBoardArea style={{ paddingBottom }} renderBoard={(size) => renderBoard(size, 'stack', short)} />
      </View>
    );
  }
  const sheetMinHeight = minHeight === null ? undefined : minHeight + PAGE_SHEET_PADDING + paddingBottom;
  return (
    <View testID="game-screen-stack" style={{ flex: 1 }}>
      {header}
      <BottomScroll>
        {top}
        <GameBoardArea
          style={{ paddingBottom, minHeight: sheetMinHeight }}
          renderBoard={(size) => renderBoard(size, 'stack', short, setMinHeight)}
        />
      </BottomScroll>
    </View>
  );
}

/** Stays at its end, where the keyboard is, until the player scrolls away from there. */
function BottomScroll({ children }: { children: ReactNode }) {
  const scroll = useRef<ScrollView>(null);
  const page = useRef({ viewport: 0, content: 0, hasLeftEnd: false });

  const follow = (measured: { viewport?: number; content?: number }) => {
    Object.assign(page.current, measured);
    const { viewport, content, hasLeftEnd } = page.current;
    if (!hasLeftEnd && viewport > 0 && content > viewport + 1) {
      scroll.current?.scrollToEnd({ animated: false });
    }
  };
  const noteOffset = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { viewport, content } = page.current;
    page.current.hasLeftEnd = nativeEvent.contentOffset.y + viewport < content - 1;
  };
  return (
    <ScrollView
      ref={scroll}
      testID="game-screen-scroll"
      style={{ flex: 1 }}
      contentContainerStyle={{ flexGrow: 1 }}
      showsVerticalScrollIndicator={false}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => follow({ viewport: nativeEvent.layout.height })}
      onContentSizeChange={(_width, content) => follow({ content })}
      onScrollBeginDrag={() => (page.current.hasLeftEnd = true)}
      onScrollEndDrag={noteOffset}
      onMomentumScrollEnd={noteOffset}
      // A wheel reports neither a drag nor its end.
      onScroll={noteOffset}
      scrollEventThrottle={100}
    >
      {children}
    </ScrollView>
  );
}

interface GameBoardAreaProps {
  renderBoard: (size: Size) => ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The sheet that holds the board, which is drawn once its room is known. */
export function GameBoardArea({ renderBoard, style }: GameBoardAreaProps) {
  const { size, onLayout } = useMeasuredSize();
  return (
    <PageSheet testID="game-board-sheet" style={[{ flex: 1 }, style]}>
      <View
        testID="game-board-area"
        onLayout={onLayout}
        style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}
      >
        {size && renderBoard(size)}
      </View>
    </PageSheet>
  );
}
