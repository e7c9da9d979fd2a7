import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FittedThai, useThaiMeasure } from '../tiles/FittedThai';
import { FittedTranslation } from '../tiles/FittedTranslation';
import { GameTile } from '../tiles/GameTile';
import { hintColors } from '../tiles/hintColors';
import { appearing, smoothly, useLingering } from '../tiles/tileMotion';
import { memoryTextSizes } from './memoryViews';

const MATCHED_OPACITY = 0.45;
/** Of a card that lies face down. */
const SMALLER = 0.94;

interface MemoryCardProps {
  cardId: string;
  type: 'thai' | 'chinese';
  content: string;
  ipa?: string;
  colorIndex: number;
  width: number;
  height: number;
  isFlipped: boolean;
  isMatched: boolean;
  isRemoving: boolean;
  isError: boolean;
  memorizing: boolean;
  showColorHint: boolean;
  showIpa: boolean;
  reducedMotion: boolean;
  disabled: boolean;
  /** What it shows, and where. */
  label: string;
  onPress: (cardId: string) => void;
}

export const MemoryCard = memo(function MemoryCard(props: MemoryCardProps) {
  const { cardId, type, content, width, height, isFlipped, isMatched, reducedMotion } = props;
  const { surface, resolvedTheme } = useAppTheme();
  const { danger } = useStatusTonal();
  const plain = { container: surface.card, on: surface.text };
  const colors = props.showColorHint ? hintColors(props.colorIndex, resolvedTheme) : plain;
  const color = props.isError ? danger.on : colors.on;
  const ipa = type === 'thai' && props.showIpa ? props.ipa : undefined;
  const sizes = memoryTextSizes({ width, height }, !!ipa);
  const measure = useThaiMeasure(content, sizes.thai, sizes.width);

  const hasFace = useLingering(isFlipped);
  const faceOpacity = isMatched ? MATCHED_OPACITY : 1;
  const face = {
    ...smoothly(reducedMotion),
    ...appearing(reducedMotion),
    opacity: isFlipped ? faceOpacity : 0,
  };
  const isTurned = isFlipped && !isMatched && !props.memorizing;
  const testID = `memory-card-${cardId}`;
  return (
    <GameTile
      testID={testID}
      label={props.label}
      width={width}
      height={height}
      background={surface.muted}
      borderColor={isTurned ? surface.text : surface.border}
      borderWidth={isTurned ? 2.5 : 1}
      isError={props.isError}
      isRemoving={props.isRemoving}
      disabled={props.disabled || isFlipped || props.isRemoving}
      onPress={() => props.onPress(cardId)}
      scale={isFlipped || reducedMotion ? 1 : SMALLER}
      reducedMotion={reducedMotion}
      under={
        <>
          {!isMatched && (
            <View aria-hidden style={[StyleSheet.absoluteFill, styles.centred]}>
              <Text maxFontSizeMultiplier={1} style={[styles.back, { color: surface.mutedText }]}>
                ?
              </Text>
            </View>
          )}
          {hasFace && (
            <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: colors.container }, face]} />
          )}
        </>
      }
    >
      {hasFace && (
        <Animated.View testID={`${testID}-face`} style={[styles.face, styles.centred, face]}>
          {type === 'thai' ? (
            <FittedThai
              text={content}
              ipa={ipa}
              color={color}
              width={sizes.width}
              maxSize={sizes.thai}
              ipaSize={() => sizes.ipa}
              measure={measure}
              measureTestID={`${testID}-measure`}
            />
          ) : (
            <FittedTranslation
              text={content}
              color={color}
              width={sizes.width}
              height={sizes.height}
              maxSize={sizes.translation}
            />
          )}
          {isMatched && (
            <Text testID={`${testID}-check`} aria-hidden style={[styles.check, { color }]}>
              ✓
            </Text>
          )}
        </Animated.View>
      )}
    </GameTile>
  );
});

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  back: { fontSize: 18, fontWeight: '600' },
  face: { flex: 1, paddingHorizontal: 3 },
  check: { position: 'absolute', top: 4, right: 6, fontSize: 13, lineHeight: 16, fontWeight: '700' },
});
