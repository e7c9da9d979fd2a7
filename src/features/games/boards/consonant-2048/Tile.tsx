import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';

import { AS_ONE_THING } from '@/platform/groupName/groupProps';
import { standardSpring } from '@/ui/text/springs';
import { Text } from '@/ui/text/Text';
import { IpaText, ipaLineHeight } from '@/ui/thai/IpaText';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { CONSONANT_2048_COLORS } from '@/ui/theme/thaiColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { Consonant2048Tile } from '../../engines/consonant-2048/rules';
import { gameAnimationConfig } from '../gameAnimationConfig';

const SWELL = { scale: 1.12, ms: 90 };
const SMALL_START = 0.6;
/** In smaller tiles the class and the sign beside it stand in the corners: they would touch the letter. */
const ROOM_FOR_SIGN = 64;
const MOVE = { ...standardSpring.defaultSpatial, ...gameAnimationConfig(false) };
const FADE = { ...standardSpring.defaultEffects, ...gameAnimationConfig(false) };

interface TileProps {
  tile: Consonant2048Tile;
  /** Says what it is and where. */
  label: string;
  size: number;
  x: number;
  y: number;
  showClass: boolean;
  reducedMotion: boolean;
  /** From this value on, it merges across classes. */
  crossMinValue: number;
}

export const Tile = memo(function Tile(props: TileProps) {
  const { tile, label, size, x, y, showClass, reducedMotion, crossMinValue } = props;
  const { resolvedTheme } = useAppTheme();
  const { container, on } = CONSONANT_2048_COLORS[tile.class][resolvedTheme];
  const motion = useTileMotion(tile, x, y, reducedMotion);
  const letterSize = Math.round(size * 0.42);
  const smallSize = Math.max(9, Math.round(size * 0.14));
  const small = { fontSize: smallSize, fontWeight: '700', color: on } as const;
  const testID = `c2048-tile-${tile.id}`;
  return (
    <Animated.View
      testID={testID}
      accessible
      {...AS_ONE_THING}
      accessibilityLabel={label}
      style={[styles.tile, { width: size, height: size, backgroundColor: container }, motion]}
    >
      <ThaiRNText
        maxFontSizeMultiplier={1}
        preserveLineHeight
        style={{
          fontSize: letterSize,
          lineHeight: Math.round(letterSize * 1.25),
          fontWeight: '700',
          color: on,
          // Letters alone need no room for marks above and below.
          marginVertical: -Math.round(letterSize * 0.2),
        }}
      >
        {tile.consonant}
      </ThaiRNText>
      {showClass && (
        <>
          <IpaText
            fontSize={smallSize}
            color={on}
            numberOfLines={1}
            style={{ lineHeight: ipaLineHeight(smallSize) }}
          >
            {tile.initialSound}
          </IpaText>
          <View style={[styles.classMark, size < ROOM_FOR_SIGN && styles.apart]}>
            <Text testID={`${testID}-class`} maxFontSizeMultiplier={1} style={small}>
              {tile.class}
            </Text>
            {tile.value >= crossMinValue && (
              <Text maxFontSizeMultiplier={1} style={small}>
                ⇄
              </Text>
            )}
          </View>
        </>
      )}
      <Text
        maxFontSizeMultiplier={1}
        style={[styles.value, { ...small, fontSize: smallSize + 1, opacity: 0.85 }]}
      >
        {tile.value}
      </Text>
    </Animated.View>
  );
});

function useTileMotion({ isNew, isMerged }: Consonant2048Tile, x: number, y: number, reducedMotion: boolean) {
  // As it first appeared: later moves take the marks away.
  const [arrival] = useState({ isNew: isNew === true, isMerged: isMerged === true, reducedMotion });
  const appears = arrival.isNew || arrival.isMerged;
  const left = useSharedValue(x);
  const top = useSharedValue(y);
  const scale = useSharedValue(arrival.isNew && !arrival.reducedMotion ? SMALL_START : 1);
  const opacity = useSharedValue(appears ? (arrival.reducedMotion ? 0.3 : SMALL_START) : 1);

  useEffect(() => {
    left.set(reducedMotion ? x : withSpring(x, MOVE));
    top.set(reducedMotion ? y : withSpring(y, MOVE));
  }, [x, y, reducedMotion, left, top]);
  useEffect(() => {
    opacity.set(withSpring(1, FADE));
    if (arrival.reducedMotion) return;
    if (arrival.isNew) scale.set(withSpring(1, MOVE));
    else if (arrival.isMerged) {
      const swell = withTiming(SWELL.scale, { duration: SWELL.ms, ...gameAnimationConfig(false) });
      scale.set(withSequence(swell, withSpring(1, MOVE)));
    }
  }, [arrival, opacity, scale]);

  return useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{ translateX: left.get() }, { translateY: top.get() }, { scale: scale.get() }],
  }));
}

const styles = StyleSheet.create({
  tile: {
    position: 'absolute',
    top: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    overflow: 'hidden',
  },
  classMark: { position: 'absolute', top: 5, left: 7, flexDirection: 'row', gap: 3 },
  apart: { top: 2, left: 5, right: 5, justifyContent: 'space-between' },
  value: { position: 'absolute', bottom: 4, right: 7 },
});
