import { memo } from 'react';
import { View } from 'react-native';

import { FIT_LINE_HEIGHT_RATIO } from '@/features/gameKit/tileText';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FittedThai, useThaiMeasure } from '../tiles/FittedThai';
import { GameTile } from '../tiles/GameTile';
import { hintColors } from '../tiles/hintColors';
import { fittingLines, TILE_EDGES, tileTextSizes } from './syllableViews';

interface SyllableTileProps {
  blockId: string;
  syllable: string;
  ipa?: string;
  translation?: string;
  colorIndex: number;
  width: number;
  height: number;
  showColorHint: boolean;
  showIpa: boolean;
  showTranslation: boolean;
  /** From 1; absent while the tile isn't selected. */
  selectionOrder?: number;
  isError: boolean;
  isRemoving: boolean;
  reducedMotion: boolean;
  disabled: boolean;
  onPress: (blockId: string) => void;
}

export const SyllableTile = memo(function SyllableTile(props: SyllableTileProps) {
  const { blockId, syllable, width, height, selectionOrder, isError, isRemoving } = props;
  const { surface, resolvedTheme } = useAppTheme();
  const { danger } = useStatusTonal();
  const plain = { container: surface.card, on: surface.text };
  const { container, on } = props.showColorHint ? hintColors(props.colorIndex, resolvedTheme) : plain;
  const color = isError ? danger.on : on;
  const lines = fittingLines(height, {
    hasIpa: props.showIpa && !!props.ipa,
    gloss: props.showTranslation ? props.translation : undefined,
  });
  const { thaiSize, ipaSize, glossSize } = tileTextSizes(height, lines);
  const measure = useThaiMeasure(syllable, thaiSize, width - TILE_EDGES);
  const { gloss } = lines;
  const isSelected = selectionOrder !== undefined;
  const testID = `syllable-tile-${blockId}`;
  return (
    <View>
      <GameTile
        testID={testID}
        label={syllable}
        width={width}
        height={height}
        background={container}
        borderColor={isSelected ? surface.text : surface.border}
        borderWidth={isSelected ? 2.5 : 1}
        isSelected={isSelected}
        isError={isError}
        isRemoving={isRemoving}
        shakes
        reducedMotion={props.reducedMotion}
        disabled={props.disabled || isRemoving}
        onPress={() => props.onPress(blockId)}
      >
        <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 2 }}>
          <FittedThai
            text={syllable}
            ipa={lines.hasIpa ? props.ipa : undefined}
            color={color}
            width={width - TILE_EDGES}
            maxSize={thaiSize}
            smallest={8}
            ipaSize={() => ipaSize}
            measure={measure}
          />
          {gloss && (
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={1}
              style={{
                fontSize: glossSize,
                lineHeight: Math.ceil(glossSize * FIT_LINE_HEIGHT_RATIO),
                color,
                opacity: 0.8,
              }}
            >
              {gloss}
            </Text>
          )}
        </View>
      </GameTile>
      {isSelected && <OrderBadge order={selectionOrder} testID={`${testID}-order`} />}
    </View>
  );
});

/** Over the tile's corner. */
function OrderBadge({ order, testID }: { order: number; testID: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      aria-hidden
      style={{
        position: 'absolute',
        top: -6,
        right: -6,
        height: 20,
        minWidth: 20,
        borderRadius: 10,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.text,
        pointerEvents: 'none',
      }}
    >
      <Text
        maxFontSizeMultiplier={1}
        style={{ fontSize: 12, lineHeight: 16, fontWeight: '700', color: surface.appBackground }}
      >
        {order}
      </Text>
    </View>
  );
}
