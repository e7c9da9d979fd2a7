/**
 * The mascot as circles, paths and groups. Lengths are artwork units, x to the right and y down. The functions run on
 * the animation thread too: pure, and each defined before its first use there.
 */
import type { TikoAccessoryLayer, TikoPose } from './tikoPose';

export const TIKO_COLORS = { brandGreen: '#13CD5E', ink: '#232430', white: '#FEFEFE' } as const;

/** In one colour the artwork is a mask: black cuts holes, white stays. */
export const TIKO_PAINT_HEX = { ...TIKO_COLORS, maskBlack: '#000', maskWhite: '#fff', none: 'none' } as const;
export type TikoPaint = keyof typeof TIKO_PAINT_HEX;

/** Which attribute of a moving node the animation drives. */
export const TIKO_SLOT_ATTR = {
  head: 'transform',
  face: 'transform',
  eyeL: 'd',
  eyeR: 'd',
  lidL: 'd',
  lidR: 'd',
  beak: 'transform',
  headphones: 'opacity',
  mug: 'opacity',
} as const;
export type TikoSlot = keyof typeof TIKO_SLOT_ATTR;
export type TikoSlotValues = Partial<Record<TikoSlot, string | number>>;

interface TikoCircle {
  kind: 'circle';
  cx: number;
  cy: number;
  r: number;
  fill: TikoPaint;
}

export interface TikoPath {
  kind: 'path';
  d: string;
  slot?: TikoSlot;
  transform?: string;
  fill?: TikoPaint;
  stroke?: TikoPaint;
  strokeWidth?: number;
  strokeOpacity?: number;
  strokeLinecap?: 'round';
  strokeLinejoin?: 'round';
}

export interface TikoGroup {
  kind: 'group';
  children: TikoSceneNode[];
  slot?: TikoSlot;
  transform?: string;
  opacity?: number;
}

export type TikoSceneNode = TikoCircle | TikoPath | TikoGroup;

export interface TikoScene {
  viewBox: { x: number; y: number; s: number };
  mono: boolean;
  maskId: string | null;
  nodes: TikoSceneNode[];
}

/** "tight" frames the head, "room" leaves space for accessories. */
export type TikoFit = 'room' | 'tight';

export const HEAD = { x: 724, y: 543, r: 724 };
export const FACE = { x: 724, y: 549.5, scale: 1.35 };
export const EYE = { r: 116, y: 460, xL: 427.5, xR: 1020.5 };
export const BAR = { width: 347, thickness: 47, top: 452.5, xL: 254, xR: 848 };
export const BEAK = { x: 723.5, y: 593.5, half: 63, corner: 23 };
/** The beak stretches from here, so that it opens downwards. */
export const BEAK_TOP = BEAK.y - BEAK.half + (0.6 * BEAK.corner) / Math.SQRT2;
export const LID_ALPHA = 0.5;
/** Cut around accessories in one colour, so that they stay legible before the head. */
export const GAP = 36;
export const VB_TIGHT = { x: -16, y: -197, s: 1480 };
export const VB_ROOM = { x: -176, y: -357, s: 1800 };

/** A diamond whose corners are curved from `corner` before to `corner` after each. */
function beakOutline(): string {
  const { x, y, half, corner } = BEAK;
  const corners = [
    { x, y: y - half },
    { x: x + half, y },
    { x, y: y + half },
    { x: x - half, y },
  ];
  const k = corner / Math.hypot(half, half);
  const towards = (from: (typeof corners)[0], to: (typeof corners)[0]) =>
    `${(from.x + (to.x - from.x) * k).toFixed(1)},${(from.y + (to.y - from.y) * k).toFixed(1)}`;
  const parts = corners.map((point, index) => {
    const before = towards(point, corners[(index + 3) % 4]);
    const after = towards(point, corners[(index + 1) % 4]);
    return `${index === 0 ? 'M' : 'L'}${before} Q${point.x},${point.y} ${after} `;
  });
  return `${parts.join('')}Z`;
}

export const BEAK_D = beakOutline();

/** A point around the head; the angle is measured clockwise from straight up. */
function aroundHead(radius: number, angle: number) {
  return {
    x: Number((HEAD.x + radius * Math.sin(angle)).toFixed(1)),
    y: Number((HEAD.y - radius * Math.cos(angle)).toFixed(1)),
  };
}

function headphoneBand(): string {
  const radius = HEAD.r + 78;
  const start = aroundHead(radius, -0.96);
  const end = aroundHead(radius, 1.2);
  return `M${start.x.toFixed(1)},${start.y.toFixed(1)} A${radius},${radius} 0 0 1 ${end.x.toFixed(1)},${end.y.toFixed(1)}`;
}

export const ACC = {
  headphones: { band: headphoneBand(), cup: { ...aroundHead(700, 1.38), r: 210 }, dot: { r: 52 } },
  mug: {
    body: 'M1220,1000 h270 v230 a50,50 0 0 1 -50,50 h-170 a50,50 0 0 1 -50,-50 Z',
    handle: 'M1490,1060 C1600,1060 1600,1210 1490,1210',
    steam: ['M1300,930 C1270,885 1330,860 1300,805', 'M1405,930 C1375,885 1435,860 1405,805'],
  },
};

/** The part of the eye's circle below the lid; null when the lid covers it. */
function eyeWhite(cx: number, lid: number, open: number): string | null {
  'worklet';
  const chord = BAR.top + BAR.thickness - 2.5 + lid;
  const dy = chord - EYE.y;
  if (open <= 0.01 || dy >= EYE.r) return null;
  const halfWidth = Math.sqrt(EYE.r ** 2 - dy ** 2);
  const y = chord.toFixed(1);
  return `M${(cx - halfWidth).toFixed(1)},${y} A${EYE.r},${(EYE.r * open).toFixed(1)} 0 0 0 ${(cx + halfWidth).toFixed(1)},${y} Z`;
}

function lidBar(left: number, lid: number, bend: number): string {
  'worklet';
  const inset = BAR.thickness / 2;
  const middle = BAR.top + inset + lid;
  const y = middle.toFixed(1);
  return `M${left + inset},${y} Q${left + BAR.width / 2},${(middle + 2 * bend).toFixed(1)} ${left + BAR.width - inset},${y}`;
}

function strokedPath(d: string, stroke: TikoPaint, strokeWidth: number): TikoPath {
  'worklet';
  return { kind: 'path', d, fill: 'none', stroke, strokeWidth, strokeLinecap: 'round' };
}

function faceNodes(pose: TikoPose, mono: boolean): TikoSceneNode[] {
  'worklet';
  const fill: TikoPaint = mono ? 'maskBlack' : 'white';
  const nodes: TikoSceneNode[] = [];
  const eyeL = eyeWhite(EYE.xL, pose.lidL, pose.open);
  const eyeR = eyeWhite(EYE.xR, pose.lidR, pose.open);
  if (eyeL !== null) nodes.push({ kind: 'path', slot: 'eyeL', d: eyeL, fill });
  if (eyeR !== null) nodes.push({ kind: 'path', slot: 'eyeR', d: eyeR, fill });

  const lids: { slot: TikoSlot; d: string }[] = [
    { slot: 'lidL', d: lidBar(BAR.xL, pose.lidL, pose.bend) },
    { slot: 'lidR', d: lidBar(BAR.xR, pose.lidR, pose.bend) },
  ];
  for (const { slot, d } of lids) {
    if (mono) {
      nodes.push({ ...strokedPath(d, 'maskBlack', BAR.thickness), slot });
      nodes.push({ ...strokedPath(d, 'maskWhite', BAR.thickness), slot, strokeOpacity: LID_ALPHA });
    } else {
      nodes.push({ ...strokedPath(d, 'ink', BAR.thickness), slot });
    }
  }

  const top = BEAK_TOP.toFixed(1);
  const scaleX = (1 + 0.15 * pose.beak).toFixed(3);
  const scaleY = (1 + 0.35 * pose.beak).toFixed(3);
  const transform = `translate(${BEAK.x} ${top}) scale(${scaleX} ${scaleY}) translate(${-BEAK.x} -${top})`;
  nodes.push({ kind: 'path', slot: 'beak', d: BEAK_D, transform, fill });
  return nodes;
}

function headphoneNodes(mono: boolean): TikoSceneNode[] {
  'worklet';
  const { band, cup, dot } = ACC.headphones;
  const disc = (r: number, fill: TikoPaint): TikoCircle => ({
    kind: 'circle',
    cx: cup.x,
    cy: cup.y,
    r,
    fill,
  });
  if (!mono) return [strokedPath(band, 'ink', 64), disc(cup.r, 'ink'), disc(dot.r, 'brandGreen')];
  return [
    strokedPath(band, 'maskBlack', 64 + 2 * GAP),
    disc(cup.r + GAP, 'maskBlack'),
    strokedPath(band, 'maskWhite', 64),
    disc(cup.r, 'maskWhite'),
    disc(dot.r, 'maskBlack'),
  ];
}

function mugNodes(mono: boolean): TikoSceneNode[] {
  'worklet';
  const { body, handle, steam } = ACC.mug;
  if (!mono) {
    return [
      strokedPath(handle, 'ink', 44),
      { kind: 'path', d: body, fill: 'ink' },
      ...steam.map((d) => strokedPath(d, 'ink', 26)),
    ];
  }
  return [
    {
      kind: 'path',
      d: body,
      fill: 'maskBlack',
      stroke: 'maskBlack',
      strokeWidth: 2 * GAP,
      strokeLinejoin: 'round',
    },
    strokedPath(handle, 'maskBlack', 44 + 2 * GAP),
    ...steam.map((d) => strokedPath(d, 'maskBlack', 26 + 2 * GAP)),
    { kind: 'path', d: body, fill: 'maskWhite' },
    strokedPath(handle, 'maskWhite', 44),
    ...steam.map((d) => strokedPath(d, 'maskWhite', 26)),
  ];
}

interface TikoSceneOptions {
  pose: TikoPose;
  accessories: readonly TikoAccessoryLayer[];
  color: 'brand' | 'mono';
  fit: TikoFit;
  /** Names the mask of the one-colour rendering. */
  id: string;
}

export function buildTikoScene({ pose, accessories, color, fit, id }: TikoSceneOptions): TikoScene {
  'worklet';
  const mono = color === 'mono';
  const head: TikoSceneNode[] = [
    { kind: 'circle', cx: HEAD.x, cy: HEAD.y, r: HEAD.r, fill: mono ? 'maskWhite' : 'brandGreen' },
    {
      kind: 'group',
      slot: 'face',
      transform: `translate(${FACE.x} ${(FACE.y + pose.nod).toFixed(1)}) scale(${FACE.scale}) translate(${-FACE.x} ${-FACE.y})`,
      children: faceNodes(pose, mono),
    },
  ];
  for (const { name, a } of accessories) {
    if (name === 'none' || a <= 0.001) continue;
    const children = name === 'headphones' ? headphoneNodes(mono) : mugNodes(mono);
    head.push({ kind: 'group', slot: name, opacity: a, children });
  }
  return {
    viewBox: fit === 'tight' ? VB_TIGHT : VB_ROOM,
    mono,
    maskId: mono ? `${id}-m` : null,
    nodes: [
      {
        kind: 'group',
        slot: 'head',
        transform: `rotate(${pose.tilt.toFixed(2)} ${HEAD.x} ${HEAD.y})`,
        children: head,
      },
    ],
  };
}

/** All that changes from one frame to the next. Hidden eyes and accessories have no entry. */
export function tikoSceneSlots(scene: TikoScene): TikoSlotValues {
  'worklet';
  const values: TikoSlotValues = {};
  const pending = [...scene.nodes];
  for (let node = pending.pop(); node; node = pending.pop()) {
    if (node.kind === 'circle') continue;
    if (node.slot) {
      const attribute = TIKO_SLOT_ATTR[node.slot];
      let value: string | number | undefined = node.transform;
      if (attribute === 'd' && node.kind === 'path') value = node.d;
      else if (attribute === 'opacity' && node.kind === 'group') value = node.opacity;
      if (value !== undefined) values[node.slot] = value;
    }
    if (node.kind === 'group') pending.push(...node.children);
  }
  return values;
}
