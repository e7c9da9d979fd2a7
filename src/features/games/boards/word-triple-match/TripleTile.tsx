import { memo, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { useUnavailable } from '@/platform/unavailable/useUnavailable';
import { BareButton } from '@/ui/buttons/BareButton';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { FittedThai, useThaiMeasure } from '../tiles/FittedThai';
import { hintColors } from '../tiles/hintColors';
import { mayOverflow, tripleIpaSize, tripleTextBox } from './tripleViews';

const MOVE_MS = 180;
const FADE_MS = 150;
const RADIUS = 10;
/** Smaller tiles have room for the word alone. */
const MIN_SIZE_FOR_IPA = 40;

export interface TileBounce {
  dx: number;
  dy: number;
  /** Another one bounces again. */
  nonce: number;
}

interface TripleTileProps {
  tileId: string;
  thai: string;
  ipa?: string;
  senseOrdinal?: number;
  senseCount?: number;
  colorIndex: number;
  x: number;
  y: number;
  size: number;
  isSelected: boolean;
  isHinted: boolean;
  /** Was cleared, and fades out. */
  leaving: boolean;
  /** Falls in from above. */
  animateIn: boolean;
  bounce: TileBounce | null;
  reducedMotion: boolean;
  disabled: boolean;
  onPressIn: (tileId: string) => void;
  onPress: (tileId: string) => void;
}

/**
 * The stylesheet moves it: with so many tiles at once that is much smoother than moving each by a value of its own.
 */
export const TripleTile = memo(function TripleTile(props: TripleTileProps) {
  const { tileId, thai, x, y, size, isSelected, isHinted, leaving, reducedMotion, disabled } = props;
  const { senseOrdinal, senseCount = 1 } = props;
  const { surface, brandPrimary, resolvedTheme } = useAppTheme();
  const colors = hintColors(props.colorIndex, resolvedTheme);
  const isMarked = isSelected || isHinted;
  const isOff = disabled || leaving;
  const unavailable = useUnavailable(isOff);
  const { bounceStyle, alarmStyle } = useBounce(props.bounce, reducedMotion);
  return (
    <Animated.View
      style={[
        styles.place,
        {
          width: size,
          height: size,
          zIndex: props.bounce ? 2 : leaving ? 0 : 1,
          opacity: leaving ? 0 : 1,
          transform: [{ translateX: x }, { translateY: y }],
          transitionProperty: ['transform', 'opacity'],
          transitionDuration: [reducedMotion ? 0 : MOVE_MS, FADE_MS],
          transitionTimingFunction: 'ease-out',
        },
        leaving && styles.untouchable,
      ]}
    >
      <Animated.View style={[styles.fill, props.animateIn && entrance(size, reducedMotion)]}>
        <Animated.View style={[styles.fill, bounceStyle]}>
          {isHinted && <View style={[styles.hintRing, { borderColor: brandPrimary }]} />}
          <BareButton
            testID={`triple-tile-${tileId}`}
            accessibilityLabel={thai}
            {...chosenProps(isSelected)}
            {...unavailable}
            unstable_pressDelay={0}
            onPressIn={() => props.onPressIn(tileId)}
            onPress={isOff ? undefined : () => props.onPress(tileId)}
            style={[
              styles.tile,
              {
                borderWidth: isMarked ? 2 : 1,
                borderColor: isMarked ? brandPrimary : surface.border,
                backgroundColor: colors.container,
              },
            ]}
          >
            <TileTexts thai={thai} ipa={props.ipa} size={size} color={colors.on} />
            {senseCount > 1 && size >= MIN_SIZE_FOR_IPA && (
              <Text maxFontSizeMultiplier={1} style={[styles.sense, { color: colors.on }]}>
                {`${senseOrdinal}/${senseCount}`}
              </Text>
            )}
            <Animated.View style={[StyleSheet.absoluteFill, styles.untouchable, alarmStyle]} />
          </BareButton>
        </Animated.View>
      </Animated.View>
    </Animated.View>
  );
});

function TileTexts({ thai, ipa, size, color }: { thai: string; ipa?: string; size: number; color: string }) {
  const shownIpa = size >= MIN_SIZE_FOR_IPA ? ipa : undefined;
  const { thaiMax, textWidth } = tripleTextBox(size, !!shownIpa);
  const measure = useThaiMeasure(thai, thaiMax);
  return (
    <View style={{ maxWidth: size - 4, alignItems: 'center' }}>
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

const entrance = (size: number, reducedMotion: boolean) => ({
  animationName: {
    from: { opacity: 0, transform: [{ translateY: reducedMotion ? 0 : -2 * size }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: MOVE_MS,
  animationTimingFunction: 'ease-out' as const,
});

/** Half a step toward the other tile and back, while the tile turns red. */
function useBounce(bounce: TileBounce | null, reducedMotion: boolean) {
  const { danger } = useStatusTonal();
  const progress = useSharedValue(1);
  const nonce = bounce?.nonce;
  useEffect(() => {
    if (nonce === undefined) return;
    progress.set(0);
    progress.set(withTiming(1, { duration: MOVE_MS }));
  }, [nonce, progress]);
  const dx = reducedMotion ? 0 : (bounce?.dx ?? 0);
  const dy = reducedMotion ? 0 : (bounce?.dy ?? 0);
  const bounceStyle = useAnimatedStyle(() => {
    const way = 1 - Math.abs(2 * progress.get() - 1);
    return { transform: [{ translateX: dx * way }, { translateY: dy * way }] };
  });
  const alarmStyle = useAnimatedStyle(() => ({
    backgroundColor: danger.container,
    opacity: 1 - Math.abs(2 * progress.get() - 1),
  }));
  return { bounceStyle, alarmStyle };
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 0, left: 0 },
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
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
