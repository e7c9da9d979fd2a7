import { svgMatrix } from './svgMatrix';
import {
  mixTikoPose,
  TIKO_STATES,
  tikoEase,
  tikoPoseAt,
  type TikoState,
  tikoTransitionFrame,
} from './tikoPose';
import { buildTikoScene, type TikoFit, tikoSceneSlots, type TikoSlotValues } from './tikoScene';
import { renderTikoSvg, tikoSceneToSvg } from './tikoSvg';

function slotsOf(state: TikoState, t = 0, still = true): TikoSlotValues {
  const pose = tikoPoseAt(state, t, still);
  return tikoSceneSlots(buildTikoScene({ pose, accessories: [], color: 'brand', fit: 'room', id: 'x' }));
}

test('the idle mascot is drawn to the tenth of a unit', () => {
  expect(slotsOf('idle')).toEqual({
    head: 'rotate(0.00 724 543)',
    face: 'translate(724 549.5) scale(1.35) translate(-724 -549.5)',
    eyeL: 'M317.6,497.0 A116,116.0 0 0 0 537.4,497.0 Z',
    eyeR: 'M910.6,497.0 A116,116.0 0 0 0 1130.4,497.0 Z',
    lidL: 'M277.5,476.0 Q427.5,476.0 577.5,476.0',
    lidR: 'M871.5,476.0 Q1021.5,476.0 1171.5,476.0',
    beak: 'translate(723.5 540.3) scale(1.000 1.000) translate(-723.5 -540.3)',
  });
});

test('the other states move lids, head and face', () => {
  const done = slotsOf('done');
  expect(done).not.toHaveProperty('eyeL');
  expect(done.lidR).toBe('M871.5,510.0 Q1021.5,562.0 1171.5,510.0');
  expect(slotsOf('listening')).toMatchObject({
    head: 'rotate(8.00 724 543)',
    eyeL: 'M313.8,483.0 A116,116.0 0 0 0 541.2,483.0 Z',
  });
  expect(slotsOf('sleepy')).toMatchObject({
    face: 'translate(724 609.5) scale(1.35) translate(-724 -549.5)',
    eyeL: 'M353.1,549.0 A116,116.0 0 0 0 501.9,549.0 Z',
  });
});

test.each([
  ['idle', 4.5, 'open', 1],
  ['idle', 4.85, 'open', 0],
  ['idle', 5, 'open', 1],
  ['thinking', 1.75, 'lidL', 37.539],
  ['thinking', 5.25, 'lidL', 0.461],
  ['speaking', 0.16, 'beak', 0.845],
  ['speaking', 0.32, 'beak', 0],
  ['sleepy', 4.5, 'nod', 0],
] as const)('%s after %f s: %s is %f', (state, t, field, value) => {
  expect(tikoPoseAt(state, t, false)[field]).toBeCloseTo(value, 3);
});

test('the state table survives what a rhythm writes', () => {
  tikoPoseAt('speaking', 0.1, false).beak = 7;
  expect(TIKO_STATES.speaking.beak).toBe(1);
});

describe('a cross-fade', () => {
  const fade = {
    from: TIKO_STATES.done,
    fromAccessories: [{ name: 'headphones' as const, a: 1 }],
    t0: 10,
    state: 'sleepy' as const,
    accessory: 'none' as const,
    still: false,
    seed: 0,
  };

  test('is half way after half its time', () => {
    const { pose, accessories } = tikoTransitionFrame({ ...fade, now: 10.21 });
    expect(pose.lidL).toBeCloseTo(43);
    expect(accessories.map(({ name, a }) => [name, Number(a.toFixed(6))])).toEqual([
      ['headphones', 0.5],
      ['none', 0.5],
    ]);
  });

  test('goes on from where another one was when it is interrupted', () => {
    const shown = tikoTransitionFrame({ ...fade, now: 10.1 });
    const next = tikoTransitionFrame({
      ...fade,
      from: shown.pose,
      fromAccessories: shown.accessories,
      t0: 10.1,
      state: 'idle',
      accessory: 'headphones',
      now: 10.1,
    });
    expect(next.pose).toEqual(mixTikoPose(shown.pose, shown.pose, 0));
    expect(next.accessories).toEqual(shown.accessories);
  });

  test('ends after 0.42 s, and never begins when nothing may move', () => {
    expect(tikoTransitionFrame({ ...fade, now: 10.43 }).accessories).toEqual([{ name: 'none', a: 1 }]);
    expect(tikoTransitionFrame({ ...fade, now: 10, still: true }).pose).toEqual(TIKO_STATES.sleepy);
  });

  test.each([
    [0.25, 0.0625],
    [0.5, 0.5],
    [0.75, 0.9375],
  ])('eases %f to %f', (k, eased) => expect(tikoEase(k)).toBe(eased));
});

test('one colour draws holes for the eyes and half-strength lids', () => {
  const scene = buildTikoScene({
    pose: TIKO_STATES.idle,
    accessories: [{ name: 'mug', a: 1 }],
    color: 'mono',
    fit: 'tight' satisfies TikoFit,
    id: 'one',
  });
  const svg = tikoSceneToSvg(scene, { size: 24, ariaLabel: 'A "B" & <C>' });
  expect(svg).toContain('viewBox="-16 -197 1480 1480"');
  expect(svg).toContain('aria-label="A &quot;B&quot; &amp; &lt;C&gt;"');
  expect(svg).toContain('fill="currentColor" mask="url(#one-m)"');
  expect(svg.match(/stroke="#fff" stroke-opacity="0.5"/g)).toHaveLength(2);
});

test('prints an idle mascot when asked for nothing else', () => {
  const svg = renderTikoSvg();
  expect(svg).toMatch(
    /^<svg width="96" height="96" viewBox="-176 -357 1800 1800" .*aria-label="Tiko idle"><defs><\/defs><g /,
  );
  expect(svg).toContain(
    'M707.2,546.8 Q723.5,530.5 739.8,546.8 L770.2,577.2 Q786.5,593.5 770.2,609.8 ' +
      'L739.8,640.2 Q723.5,656.5 707.2,640.2 L676.8,609.8 Q660.5,593.5 676.8,577.2 Z',
  );
  expect(renderTikoSvg({ accessory: 'headphones' })).toContain('M67.0,83.0 A802,802 0 0 1 1471.5,252.4');
});

describe('svgMatrix', () => {
  test('composes from left to right', () => {
    expect(svgMatrix('translate(10 20) scale(2)')).toEqual([2, 0, 0, 2, 10, 20]);
  });

  test('turns about a point', () => {
    const [a, b, c, d, e, f] = svgMatrix('rotate(90 724 543)');
    expect(a * 724 + c * 543 + e).toBeCloseTo(724);
    expect(b * 724 + d * 543 + f).toBeCloseTo(543);
  });

  test('refuses what it does not know', () => {
    expect(() => svgMatrix('skewX(10)')).toThrow('TikoDot: unsupported transform "skewX"');
  });
});
