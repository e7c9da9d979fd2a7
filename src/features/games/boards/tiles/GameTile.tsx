import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';

import { useShake, useSpringOpacity } from './tileMotion';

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
  isError: boolean;
  /** Fades out. */
  isRemoving: boolean;
  /** After an error. */
  shakes?: boolean;
  disabled: boolean;
  onPress: () => void;
  /** What else moves the tile. */
  motion?: ComponentProps<typeof Animated.View>['style'];
  /** What the red lies upon. */
  under?: ReactNode;
  children: ReactNode;
}

/** A tile that can be pressed, turns red after an error and fades when it leaves the board. */
export function GameTile(props: GameTileProps) {
  const { testID, width, height, background, borderColor, borderWidth, disabled, onPress } = props;
  const { danger } = useStatusTonal();
  const visibility = useSpringOpacity(!props.isRemoving);
  const redness = useSpringOpacity(props.isError);
  const shake = useShake(props.isError && props.shakes === true);
  return (
    <Animated.View style={[{ width, height }, visibility, props.motion ?? shake]}>
      <BareButton
        testID={testID}
        accessibilityLabel={props.label}
        {...chosenProps(props.isSelected)}
        // Not "disabled": browsers would take the focus away from whoever plays by keyboard.
        aria-disabled={disabled}
        onPress={disabled ? undefined : onPress}
        style={[styles.tile, { borderColor, borderWidth, backgroundColor: background }]}
      >
        {props.under}
        <Animated.View
          testID={`${testID}-error`}
          style={[StyleSheet.absoluteFill, { backgroundColor: danger.container }, redness]}
        />
        {props.children}
      </BareButton>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  tile: { flex: 1, borderRadius: RADIUS, overflow: 'hidden', userSelect: 'none' },
});
