import { Fragment, type ReactNode } from 'react';
import { type ColorValue, View } from 'react-native';
import { Circle, Defs, G, Mask, Path, Rect, Svg } from 'react-native-svg';

import type { TikoAccessory, TikoState } from './tikoPose';
import {
  TIKO_PAINT_HEX,
  type TikoFit,
  type TikoGroup,
  type TikoPath,
  type TikoScene,
  type TikoSceneNode,
  type TikoSlot,
} from './tikoScene';

export interface TikoDotProps {
  state: TikoState;
  accessory?: TikoAccessory;
  /** "brand" for the artwork's own colours; any other colour draws a silhouette in it. */
  color: 'brand' | ColorValue;
  size: number;
  fit?: TikoFit;
  testID?: string;
}

/** How a node that the animation drives is drawn. */
type DrawSlot = (slot: TikoSlot, node: TikoPath | TikoGroup, children?: ReactNode) => ReactNode;

interface TikoDrawingProps extends Pick<TikoDotProps, 'color' | 'size' | 'testID'> {
  scene: TikoScene;
  /** Without it the scene stands still. */
  drawSlot?: DrawSlot;
}

/** One scene as vector graphics: in its own colours, or as a silhouette cut out of one colour. */
export function TikoDrawing({ scene, color, size, testID, drawSlot }: TikoDrawingProps) {
  const { viewBox, maskId, nodes } = scene;
  const { x, y, s } = viewBox;
  const drawing = <SceneNodes nodes={nodes} drawSlot={drawSlot} />;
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

interface SceneNodesProps {
  nodes: TikoSceneNode[];
  drawSlot?: DrawSlot;
}

function SceneNodes({ nodes, drawSlot }: SceneNodesProps): ReactNode {
  return nodes.map((node, index) => {
    if (node.kind === 'circle') {
      return <Circle key={index} cx={node.cx} cy={node.cy} r={node.r} fill={TIKO_PAINT_HEX[node.fill]} />;
    }
    const children = node.kind === 'group' && <SceneNodes nodes={node.children} drawSlot={drawSlot} />;
    if (node.slot && drawSlot) {
      return <Fragment key={index}>{drawSlot(node.slot, node, children)}</Fragment>;
    }
    if (node.kind === 'path') return <Path key={index} d={node.d} {...pathLook(node)} />;
    return (
      <G key={index} transform={node.transform} opacity={node.opacity}>
        {children}
      </G>
    );
  });
}

/** An absent attribute has to stay absent: undefined would still override what is inherited. */
export function pathLook(node: TikoPath) {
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
