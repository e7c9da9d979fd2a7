import { type ReactNode, useId, useState } from 'react';
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated';
import { G, Path } from 'react-native-svg';

import { NATIVE_MATRIX } from '@/platform/vectorTransform/vectorTransform';

import { svgMatrix, type SvgMatrix } from './svgMatrix';
import { pathLook, TikoDrawing, type TikoDotProps } from './TikoDrawing';
import { TIKO_STATES } from './tikoPose';
import {
  buildTikoScene,
  TIKO_SLOT_ATTR,
  type TikoPath,
  type TikoSlot,
  type TikoSlotValues,
} from './tikoScene';
import { useTikoMotion } from './useTikoMotion';

const AnimatedG = Animated.createAnimatedComponent(G);
const AnimatedPath = Animated.createAnimatedComponent(Path);

/** The mascot alive: it blinks, breathes and changes from one state into the next. */
export function MovingTiko({ state, accessory = 'none', color, size, fit = 'room', testID }: TikoDotProps) {
  const mono = color !== 'brand';
  const motion = useTikoMotion({ state, accessory, mono, fit });

  // An accessory once shown stays in the tree, so that it can fade out and in again.
  const [seen, setSeen] = useState([accessory]);
  if (!seen.includes(accessory)) setSeen([...seen, accessory]);

  const id = `tiko${useId().replace(/[^A-Za-z0-9]/g, '')}`;
  const scene = buildTikoScene({
    pose: TIKO_STATES.idle,
    accessories: seen.map((name) => ({ name, a: 1 })),
    color: mono ? 'mono' : 'brand',
    fit,
    id,
  });
  return (
    <TikoDrawing
      scene={scene}
      color={color}
      size={size}
      testID={testID}
      drawSlot={(slot, node, children) =>
        node.kind === 'path' ? (
          <MovingPath node={node} slot={slot} motion={motion} />
        ) : (
          <MovingGroup slot={slot} motion={motion}>
            {children}
          </MovingGroup>
        )
      }
    />
  );
}

interface Motion {
  values: SharedValue<TikoSlotValues>;
  initialValues: TikoSlotValues;
}

interface SlotProps {
  d?: string;
  opacity?: number;
  transform?: string;
  matrix?: SvgMatrix;
}

/** The props of one moving attribute. What has no value is hidden: an empty path, no opacity. */
function slotProps(slot: TikoSlot, values: TikoSlotValues, asMatrix: boolean): SlotProps {
  'worklet';
  const value = values[slot];
  switch (TIKO_SLOT_ATTR[slot]) {
    case 'd':
      return { d: String(value ?? '') };
    case 'opacity':
      return { opacity: Number(value ?? 0) };
    case 'transform': {
      const transform = String(value ?? '');
      return asMatrix ? { matrix: svgMatrix(transform) } : { transform };
    }
  }
}

function useSlotProps(slot: TikoSlot, { values, initialValues }: Motion) {
  const animatedProps = useAnimatedProps(() => slotProps(slot, values.get(), NATIVE_MATRIX));
  return { ...slotProps(slot, initialValues, false), animatedProps };
}

function MovingPath({ node, slot, motion }: { node: TikoPath; slot: TikoSlot; motion: Motion }) {
  return <AnimatedPath d={node.d} {...pathLook(node)} {...useSlotProps(slot, motion)} />;
}

function MovingGroup({ slot, motion, children }: { slot: TikoSlot; motion: Motion; children: ReactNode }) {
  return <AnimatedG {...useSlotProps(slot, motion)}>{children}</AnimatedG>;
}
