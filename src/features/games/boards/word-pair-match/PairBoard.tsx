import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';

import type { PairAction, PairState } from '../../engines/word-pair-match/engine';
import { DIFFICULTY_CONFIGS } from '../../engines/word-pair-match/rules';
import type { GameBoardProps } from '../../types';
import { TileGrid } from '../tiles/TileGrid';
import { PairTile } from './PairTile';
import { pairTileSize } from './pairViews';

const HINT_MS = 3000;

export function PairBoard(props: GameBoardProps<PairState, PairAction>) {
  const { boardSize, state, dispatch, paused, reducedMotion, display } = props;
  const { blocks, selectedIds, hintedBlockIds, errorBlockIds } = state;
  const { t } = useTranslation('games');
  const grid = DIFFICULTY_CONFIGS[state.difficulty];
  const size = pairTileSize(boardSize, grid);

  const isHintRunning = hintedBlockIds.length > 0 && !paused;
  const clearHint = useEffectEvent(() => dispatch({ type: 'clearHint' }));
  useEffect(() => {
    if (!isHintRunning) return;
    // Again, since a game that waits for its next words takes nothing.
    const timer = setInterval(() => clearHint(), HINT_MS);
    return () => clearInterval(timer);
  }, [isHintRunning]);

  const isBlocked = paused || state.ended || state.hearts <= 0;
  const select = useStableCallback((blockId: string) => {
    // In the moment until a pair is judged. To disable all tiles for it would cost frames.
    if (selectedIds.length === 2 && !selectedIds.includes(blockId)) return;
    dispatch({ type: 'selectBlock', blockId });
  });
  const typeLabels = {
    thai: t('native.pair.labelThai'),
    translation: t('native.pair.labelTranslation'),
  };
  return (
    <View testID="pair-board" style={{ ...boardSize, alignItems: 'center' }}>
      <TileGrid
        rows={grid.gridRows}
        cols={grid.gridCols}
        tileWidth={size.width}
        tiles={blocks.filter(({ isRemoved }) => !isRemoved)}
        renderTile={(block) => (
          <PairTile
            key={block.id}
            blockId={block.id}
            type={block.type}
            content={block.content}
            ipa={block.ipa}
            senseOrdinal={block.senseOrdinal}
            senseCount={block.senseCount}
            colorIndex={block.colorIndex}
            width={size.width}
            height={size.height}
            typeLabel={typeLabels[block.type]}
            showIpa={display.ipa === true}
            isSelected={block.isSelected}
            isHinted={hintedBlockIds.includes(block.id)}
            isMatched={block.isMatched}
            isRemoving={block.isRemoving}
            isError={errorBlockIds.includes(block.id)}
            reducedMotion={reducedMotion}
            disabled={isBlocked && !block.isSelected}
            onPress={select}
          />
        )}
        renderEmpty={(key) => <View key={key} style={size} />}
      />
    </View>
  );
}
