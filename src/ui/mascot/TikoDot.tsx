import { type ReactNode, useId, useState } from 'react';
import { type ColorValue, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated';
import { Circle, Defs, G, Mask, Path, Rect, Svg } from 'react-native-svg';
import { NATIVE_MATRIX } from '@/platform/vectorTransform/vectorTransform';
import { svgMatrix, type SvgMatrix } from './svgMatrix';
import { TIKO_STATES, type TikoAccessory, type TikoState } from './tikoPose';
import {
  buildTikoScene,
  TIKO_PAINT_HEX,
  TIKO_SLOT_ATTR,
  type TikoFit,
  type TikoPath,
  type TikoSceneNode,
  type TikoSlot,
  type TikoSlotValues,
} from './tikoScene';
import { useTikoMotion } from './useTikoMotion';

const AnimatedG = Animated.createAnimatedComponent(G);
const AnimatedPath = Animated.createAnimatedComponent(Path);

interface TikoDotProps {
  state: TikoState;
  accessory?: TikoAccessory;
  /** "brand" for the artwork's own colours; any other colour draws a silhouette in it. */
  color: 'brand' | ColorValue;
  size: number;
  fit?: TikoFit;
  testID?: string;
}

/** Tiko, the tutor. */
export function TikoDot({ state, accessory = 'none', color, size, fit = 'room', testID }: TikoDotProps) {
  const mono = color !== 'brand';
  const { values, initialValues } = useTikoMotion({ state, accessory, mono, fit });

  // An accessory once shown stays in the tree, so that it can fade out and in again.
  const [seen, setSeen] = useState([accessory]);
  if (!seen.includes(accessory)) setSeen([...seen, accessory]);

  const id = `tiko${useId().replace(/[^A-Za-z0-9]/g, '')}`;
  const { viewBox, maskId, nodes } = buildTikoScene({
    pose: TIKO_STATES.idle,
    accessories: seen.map((name) => ({ name, a: 1 })),
    color: mono ? 'mono' : 'brand',
    fit,
    id,
  });
  const { x, y, s } = viewBox;
  const drawing = <SceneNodes nodes={nodes} motion={{ values, initialValues }} />;
  return (
    <View testID={testID} accessible={false} style={{ width: size, height: size }}>
      <Svg width={size} height={size} viewBox={`${x} ${y} ${s} ${s}`}>
        {maskId === null ? (
          drawing
        ) : (
          <>
            <Defs>
              <Mask id={maskId} maskUnits="userSpaceOnUse" x={x} y={y} width={s} height={s}>
                {drawing}
              </Mask>
            </Defs>
            <Rect x={x} y={y} width={s} height={s} fill={color} mask={`url(#${maskId})`} />
          </>
        )}
      </Svg>
    </View>
  );
}

interface Motion {
  values: SharedValue<TikoSlotValues>;
  initialValues: TikoSlotValues;
}

function SceneNodes({ nodes, motion }: { nodes: TikoSceneNode[]; motion: Motion }): ReactNode {
  return nodes.map((node, index) => <SceneNode key={index} node={node} motion={motion} />);
}

function SceneNode({ node, motion }: { node: TikoSceneNode; motion: Motion }) {
  switch (node.kind) {
    case 'circle':
      return <Circle cx={node.cx} cy={node.cy} r={node.r} fill={TIKO_PAINT_HEX[node.fill]} />;
    case 'path':
      return node.slot ? (
        <MovingPath node={node} slot={node.slot} motion={motion} />
      ) : (
        <Path d={node.d} {...pathLook(node)} />
      );
    case 'group': {
      const children = <SceneNodes nodes={node.children} motion={motion} />;
      return node.slot ? (
        <MovingGroup slot={node.slot} motion={motion}>
          {children}
        </MovingGroup>
      ) : (
        <G transform={node.transform} opacity={node.opacity}>
          {children}
        </G>
      );
    }
  }
}

/** An absent attribute has to stay absent: undefined would still override what is inherited. */
function pathLook(node: TikoPath) {
  return {
    ...(node.transform !== undefined && { transform: node.transform }),
    ...(node.fill && { fill: TIKO_PAINT_HEX[node.fill] }),
    ...(node.stroke && { stroke: TIKO_PAINT_HEX[node.stroke] }),
    ...(node.strokeWidth !== undefined && { strokeWidth: node.strokeWidth }),
    ...(node.strokeOpacity !== undefined && { strokeOpacity: node.strokeOpacity }),
    ...(node.strokeLinecap && { strokeLinecap: node.strokeLinecap }),
    ...(node.strokeLinejoin && { strokeLinejoin: node.strokeLinejoin }),
  };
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
