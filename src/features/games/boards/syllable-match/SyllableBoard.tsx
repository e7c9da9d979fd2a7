import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useStableCallback } from '@/platform/useStableCallback';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { SyllableAction, SyllableState } from '../../engines/syllable-match/engine';
import { GRID_COLS, GRID_ROWS } from '../../engines/syllable-match/rules';
import type { GameBoardProps } from '../../types';
import { TileGrid } from '../tiles/TileGrid';
import { TILE_GAP, type TileSize } from '../tiles/tileSizes';
import { SyllableTile } from './SyllableTile';
import { STRIP_HEIGHT, syllableTileSize } from './syllableViews';

export function SyllableBoard(props: GameBoardProps<SyllableState, SyllableAction>) {
  const { boardSize, state, dispatch, paused, reducedMotion, display } = props;
  const { blocks, gameWords, selected, errorBlockIds } = state;
  const size = syllableTileSize(boardSize);
  const select = useStableCallback((blockId: string) => dispatch({ type: 'selectBlock', blockId }));
  return (
    <View testID="syllable-board" style={{ ...boardSize, alignItems: 'center', gap: TILE_GAP }}>
      <TileGrid
        rows={GRID_ROWS}
        cols={GRID_COLS}
        tileWidth={size.width}
        tiles={blocks}
        renderTile={({ id, syllable, ipa, wordId, colorIndex, status }) => (
          <SyllableTile
            key={id}
            blockId={id}
            syllable={syllable}
            ipa={ipa}
            translation={gameWords.find((word) => word.wordId === wordId)?.translation}
            colorIndex={colorIndex}
            width={size.width}
            height={size.height}
            showColorHint={display.colorHint === true}
            showIpa={display.ipa === true}
            showTranslation={display.translation === true}
            selectionOrder={selected.includes(id) ? selected.indexOf(id) + 1 : undefined}
            isError={errorBlockIds.includes(id)}
            isRemoving={status === 'removing'}
            reducedMotion={reducedMotion}
            disabled={paused}
            onPress={select}
          />
        )}
        renderEmpty={(key) => <EmptyCell key={key} size={size} />}
      />
      <SelectionStrip
        syllables={selected.flatMap((blockId) => blocks.find(({ id }) => id === blockId)?.syllable ?? [])}
      />
    </View>
  );
}

function EmptyCell({ size }: { size: TileSize }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID="syllable-empty-cell"
      style={{
        ...size,
        borderRadius: 12,
        borderWidth: 1,
        borderStyle: 'dashed',
        borderColor: surface.border,
        backgroundColor: surface.muted,
        opacity: 0.5,
      }}
    />
  );
}

/** The word as far as it is spelled. */
function SelectionStrip({ syllables }: { syllables: string[] }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const small = { fontSize: 13, color: surface.mutedText };
  const row = { height: STRIP_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 8 } as const;
  if (syllables.length === 0) {
    return (
      <View style={row}>
        <Text style={small}>{t('native.syllable.tapHint')}</Text>
      </View>
    );
  }
  return (
    <View testID="syllable-selected-strip" style={row}>
      <Text style={small}>{t('native.syllable.selected')}</Text>
      <ThaiRNText
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={{ flexShrink: 1, fontSize: 18, fontWeight: '600', color: surface.text }}
      >
        {syllables.join(' + ')}
      </ThaiRNText>
    </View>
  );
}
