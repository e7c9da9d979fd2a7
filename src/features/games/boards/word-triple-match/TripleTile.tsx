import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { chosenProps, currentProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FittedThai, useThaiMeasure } from '../tiles/FittedThai';
import { hintColors } from '../tiles/hintColors';
import type { TileSize } from '../tiles/tileSizes';
import { useAnnouncedHint } from '../tiles/useAnnouncedHint';
import { LOWEST_WITH_MARKS, mayOverflow, tripleIpaSize, tripleTextBox } from './tripleViews';

export const MOVE_MS = 180;
const FADE_MS = 150;
const RADIUS = 10;

/** How far a tile moves that may not be swapped. */
export interface TileBounce {
  dx: number;
  dy: number;
}

interface TripleTileProps {
  tileId: string;
  /** Its word and place: neighbours can be swapped. */
  label: string;
  thai: string;
  ipa?: string;
  senseOrdinal?: number;
  senseCount?: number;
  colorIndex: number;
  x: number;
  y: number;
  width: number;
  height: number;
  isSelected: boolean;
  isHinted: boolean;
  /** Was cleared, and fades out. */
  leaving: boolean;
  /** Falls in from above. */
  animateIn: boolean;
  bounce: TileBounce | null;
  reducedMotion: boolean;
  onPressIn: (tileId: string) => void;
  onPress: (tileId: string) => void;
}

/**
 * The stylesheet moves it: with so many tiles at once that is much smoother than moving each by a value of its own.
 * For the same reason nothing that changes with every swap comes in from outside.
 */
export const TripleTile = memo(function TripleTile(props: TripleTileProps) {
  const { tileId, thai, x, y, width, height, isSelected, isHinted, leaving, reducedMotion, bounce } = props;
  const { senseOrdinal, senseCount = 1 } = props;
  const { surface, brandPrimary, resolvedTheme } = useAppTheme();
  const colors = hintColors(props.colorIndex, resolvedTheme);
  const isMarked = isSelected || isHinted;
  useAnnouncedHint(isHinted, props.label);
  return (
    <Animated.View
      aria-hidden={leaving}
      style={[
        styles.place,
        {
          width,
          height,
          zIndex: bounce ? 2 : leaving ? 0 : 1,
          opacity: leaving ? 0 : 1,
          transform: [{ translateX: x }, { translateY: y }],
          transitionProperty: ['transform', 'opacity'],
          transitionDuration: [reducedMotion ? 0 : MOVE_MS, FADE_MS],
          transitionTimingFunction: 'ease-out',
        },
        leaving && styles.untouchable,
      ]}
    >
      <Animated.View style={[styles.fill, props.animateIn && entrance(height, reducedMotion)]}>
        <Animated.View style={[styles.fill, bounce && !reducedMotion && bounceAnimation(bounce)]}>
          {isHinted && <View style={[styles.hintRing, { borderColor: brandPrimary }]} />}
          <BareButton
            testID={`triple-tile-${tileId}`}
            accessibilityLabel={props.label}
            {...chosenProps(isSelected)}
            {...(isHinted && currentProps(true))}
            unstable_pressDelay={0}
            onPressIn={() => props.onPressIn(tileId)}
            onPress={() => props.onPress(tileId)}
            style={[
              styles.tile,
              {
                borderWidth: isMarked ? 2 : 1,
                borderColor: isMarked ? brandPrimary : surface.border,
                backgroundColor: colors.container,
              },
            ]}
          >
            <TileTexts thai={thai} ipa={props.ipa} width={width} height={height} color={colors.on} />
            {senseCount > 1 && height >= LOWEST_WITH_MARKS && (
              <Text maxFontSizeMultiplier={1} style={[styles.sense, { color: colors.on }]}>
                {`${senseOrdinal}/${senseCount}`}
              </Text>
            )}
            {bounce && <Alarm />}
          </BareButton>
        </Animated.View>
      </Animated.View>
    </Animated.View>
  );
});

interface TileTextsProps extends TileSize {
  thai: string;
  ipa?: string;
  color: string;
}

function TileTexts({ thai, ipa, width, height, color }: TileTextsProps) {
  const shownIpa = height >= LOWEST_WITH_MARKS ? ipa : undefined;
  const { thaiMax, textWidth } = tripleTextBox({ width, height }, !!shownIpa);
  const measure = useThaiMeasure(thai, thaiMax);
  return (
    <View style={{ maxWidth: width - 4, alignItems: 'center' }}>
      <FittedThai
        text={thai}
        ipa={shownIpa}
        color={color}
        width={textWidth}
        maxSize={thaiMax}
        smallest={8}
        ipaSize={(thaiSize) => tripleIpaSize(shownIpa ?? '', textWidth, thaiSize)}
        measure={mayOverflow(thai, textWidth, thaiMax) ? measure : null}
      />
    </View>
  );
}

const entrance = (height: number, reducedMotion: boolean) => ({
  animationName: {
    from: { opacity: 0, transform: [{ translateY: reducedMotion ? 0 : -2 * height }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: MOVE_MS,
  animationTimingFunction: 'ease-out' as const,
});

/** Toward the other tile and back. */
const bounceAnimation = ({ dx, dy }: TileBounce) => ({
  animationName: {
    '0%': { transform: [{ translateX: 0 }, { translateY: 0 }] },
    '50%': { transform: [{ translateX: dx }, { translateY: dy }] },
    '100%': { transform: [{ translateX: 0 }, { translateY: 0 }] },
  },
  animationDuration: MOVE_MS,
  animationTimingFunction: 'linear' as const,
});

const FLASH = {
  animationName: { '0%': { opacity: 0 }, '50%': { opacity: 1 }, '100%': { opacity: 0 } },
  animationDuration: MOVE_MS,
  animationTimingFunction: 'linear' as const,
};

/** Turns the tile red while it bounces. */
function Alarm() {
  const { danger } = useStatusTonal();
  return <Animated.View style={[styles.alarm, { backgroundColor: danger.container }, FLASH]} />;
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0 },
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  alarm: { position: 'absolute', inset: 0, opacity: 0, pointerEvents: 'none' },
  hintRing: {
    position: 'absolute',
    inset: -3,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: RADIUS + 3,
    pointerEvents: 'none',
  },
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: RADIUS,
    overflow: 'hidden',
    userSelect: 'none',
  },
  sense: { position: 'absolute', top: 1, right: 3, fontSize: 8, lineHeight: 10, opacity: 0.7 },
});
