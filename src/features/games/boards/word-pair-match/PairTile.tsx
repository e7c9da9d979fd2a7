import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FittedThai, useThaiMeasure } from '../tiles/FittedThai';
import { FittedTranslation } from '../tiles/FittedTranslation';
import { GameTile } from '../tiles/GameTile';
import { hintColors } from '../tiles/hintColors';
import { pairIpaSize, pairTextBox } from './pairViews';

interface PairTileProps {
  blockId: string;
  type: 'thai' | 'translation';
  content: string;
  ipa?: string;
  senseOrdinal?: number;
  senseCount?: number;
  colorIndex: number;
  width: number;
  height: number;
  /** In the corner. */
  typeLabel: string;
  showIpa: boolean;
  isSelected: boolean;
  isHinted: boolean;
  isMatched: boolean;
  isRemoving: boolean;
  isError: boolean;
  reducedMotion: boolean;
  disabled: boolean;
  onPress: (blockId: string) => void;
}

export const PairTile = memo(function PairTile(props: PairTileProps) {
  const { blockId, type, content, width, height, isSelected, isMatched, isRemoving, isError } = props;
  const { senseOrdinal, senseCount = 1 } = props;
  const { surface, brandPrimary, resolvedTheme } = useAppTheme();
  const { success, danger } = useStatusTonal();
  const hinted = props.isHinted && hintColors(props.colorIndex, resolvedTheme);
  const colors = isMatched ? success : hinted || { container: surface.card, on: surface.text };
  const color = isError ? danger.on : colors.on;
  const box = pairTextBox({ width, height }, type, props.showIpa && !!props.ipa);
  const measure = useThaiMeasure(content, box.maxSize, box.width);
  return (
    <GameTile
      testID={`pair-tile-${blockId}`}
      label={content}
      width={width}
      height={height}
      background={colors.container}
      borderColor={isSelected ? brandPrimary : surface.border}
      borderWidth={isSelected ? 1.5 : 1}
      isSelected={isSelected}
      isHinted={props.isHinted}
      isError={isError}
      isRemoving={isRemoving}
      shakes
      reducedMotion={props.reducedMotion}
      disabled={props.disabled || isMatched || isRemoving}
      onPress={() => props.onPress(blockId)}
    >
      {box.hasMarks && (
        <Text maxFontSizeMultiplier={1} style={[styles.mark, styles.type, { color }]}>
          {props.typeLabel}
        </Text>
      )}
      <View style={styles.content}>
        {type === 'thai' ? (
          <FittedThai
            text={content}
            ipa={box.hasIpa ? props.ipa : undefined}
            color={color}
            width={box.width}
            maxSize={box.maxSize}
            ipaSize={pairIpaSize}
            measure={measure}
          />
        ) : (
          <FittedTranslation
            text={content}
            color={color}
            width={box.width}
            height={box.height}
            maxSize={box.maxSize}
          />
        )}
      </View>
      {box.hasMarks && senseCount > 1 && (
        <Text maxFontSizeMultiplier={1} style={[styles.mark, styles.sense, { color }]}>
          {`${senseOrdinal}/${senseCount}`}
        </Text>
      )}
    </GameTile>
  );
});

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', fontSize: 10, lineHeight: 14 },
  type: { top: 2, left: 6, fontWeight: '600', opacity: 0.6 },
  sense: { bottom: 2, right: 6, opacity: 0.7 },
});
