/** Prints the mascot as standalone SVG markup. */
import {
  type TikoAccessory,
  type TikoAccessoryLayer,
  type TikoPose,
  tikoPoseAt,
  type TikoState,
} from './tikoPose';
import {
  buildTikoScene,
  TIKO_PAINT_HEX,
  type TikoFit,
  type TikoPaint,
  type TikoScene,
  type TikoSceneNode,
} from './tikoScene';

type Attributes = Record<string, string | number | undefined>;

/** Values hold only numbers, colours and path text, so they need no escaping. */
function printAttributes(attributes: Attributes): string {
  return Object.entries(attributes)
    .map(([name, value]) => (value === undefined ? '' : ` ${name}="${value}"`))
    .join('');
}

const colorOf = (paint: TikoPaint | undefined) => paint && TIKO_PAINT_HEX[paint];

function printNode(node: TikoSceneNode): string {
  switch (node.kind) {
    case 'circle':
      return `<circle${printAttributes({ cx: node.cx, cy: node.cy, r: node.r, fill: colorOf(node.fill) })}/>`;
    case 'path':
      return `<path${printAttributes({
        d: node.d,
        transform: node.transform,
        fill: colorOf(node.fill),
        stroke: colorOf(node.stroke),
        'stroke-opacity': node.strokeOpacity,
        'stroke-width': node.strokeWidth,
        'stroke-linecap': node.strokeLinecap,
        'stroke-linejoin': node.strokeLinejoin,
      })}/>`;
    case 'group': {
      const attributes = { transform: node.transform, opacity: node.opacity?.toFixed(3) };
      return `<g${printAttributes(attributes)}>${node.children.map(printNode).join('')}</g>`;
    }
  }
}

const ENTITIES: Record<string, string> = { '&': '&amp;', '"': '&quot;', '<': '&lt;', '>': '&gt;' };
const escapeText = (text: string) => text.replace(/[&"<>]/g, (character) => ENTITIES[character]);

export function tikoSceneToSvg(
  scene: TikoScene,
  { size, ariaLabel }: { size: number; ariaLabel: string },
): string {
  const { x, y, s } = scene.viewBox;
  const square = { x, y, width: s, height: s };
  const nodes = scene.nodes.map(printNode).join('');
  const content = scene.mono
    ? `<defs><mask${printAttributes({ id: scene.maskId ?? '', maskUnits: 'userSpaceOnUse', ...square })}>${nodes}</mask></defs>` +
      `<rect${printAttributes({ ...square, fill: 'currentColor', mask: `url(#${scene.maskId})` })}/>`
    : `<defs></defs>${nodes}`;
  const attributes = printAttributes({
    width: size,
    height: size,
    viewBox: `${x} ${y} ${s} ${s}`,
    style: 'display:block',
    role: 'img',
    'aria-label': escapeText(ariaLabel),
  });
  return `<svg${attributes}>${content}</svg>`;
}

interface TikoSvgOptions {
  state?: TikoState;
  /** Used as it is, in place of the state's pose. */
  pose?: TikoPose;
  accessory?: TikoAccessory | TikoAccessoryLayer[];
  color?: 'brand' | 'mono';
  size?: number;
  time?: number;
  still?: boolean;
  id?: string;
  seed?: number;
  fit?: TikoFit;
}

export function renderTikoSvg({
  state = 'idle',
  accessory = 'none',
  color = 'brand',
  size = 96,
  time = 0,
  still = false,
  id = 'tiko',
  seed = 0,
  fit = 'room',
  pose = tikoPoseAt(state, time, still, seed),
}: TikoSvgOptions = {}): string {
  const accessories = typeof accessory === 'string' ? [{ name: accessory, a: 1 }] : accessory;
  const scene = buildTikoScene({ pose, accessories, color, fit, id });
  return tikoSceneToSvg(scene, { size, ariaLabel: `Tiko ${state}` });
}
