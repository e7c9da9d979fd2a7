import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { chosenProps, currentProps } from '@/platform/chosen/chosenProps';
import { useUnavailable } from '@/platform/unavailable/useUnavailable';
import { BareButton } from '@/ui/buttons/BareButton';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';

import { SHAKE, smoothly } from './tileMotion';
import { useAnnouncedHint } from './useAnnouncedHint';

const RADIUS = 12;

interface GameTileProps {
  testID: string;
  label: string;
  width: number;
  height: number;
  background: string;
  borderColor: string;
  borderWidth: number;
  /** Absent where tiles can't be chosen. */
  isSelected?: boolean;
  /** Pointed out to the player. */
  isHinted?: boolean;
  isError: boolean;
  /** Fades out. */
  isRemoving: boolean;
  /** How large it is drawn. */
  scale?: number;
  /** After an error. */
  shakes?: boolean;
  reducedMotion: boolean;
  disabled: boolean;
  onPress: () => void;
  /** What the red lies upon. */
  under?: ReactNode;
  children: ReactNode;
}

/** A tile that can be pressed, turns red after an error and fades when it leaves the board. */
export function GameTile(props: GameTileProps) {
  const { testID, width, height, background, borderColor, borderWidth, disabled, onPress } = props;
  const { scale = 1, reducedMotion } = props;
  const { danger } = useStatusTonal();
  const unavailable = useUnavailable(disabled);
  useAnnouncedHint(props.isHinted, props.label);
  const fading = smoothly(reducedMotion);
  return (
    <Animated.View
      style={[
        { width, height, opacity: props.isRemoving ? 0 : 1, transform: [{ scale }], ...fading },
        props.isError && props.shakes && !reducedMotion && SHAKE,
      ]}
    >
      <BareButton
        testID={testID}
        accessibilityLabel={props.label}
        {...chosenProps(props.isSelected)}
        {...(props.isHinted && currentProps(true))}
        {...unavailable}
        onPress={disabled ? undefined : onPress}
        style={[styles.tile, { borderColor, borderWidth, backgroundColor: background }]}
      >
        {props.under}
        <Animated.View
          testID={`${testID}-error`}
          style={[
            StyleSheet.absoluteFill,
            { backgroundColor: danger.container, opacity: props.isError ? 1 : 0, ...fading },
          ]}
        />
        {props.children}
      </BareButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: { flex: 1, borderRadius: RADIUS, overflow: 'hidden', userSelect: 'none' },
});
