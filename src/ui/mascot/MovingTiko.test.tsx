import { act, render, renderHook, screen } from '@testing-library/react-native';

import { TikoDot } from './TikoDot';
import type { TikoAccessory, TikoState } from './tikoPose';
import { useTikoMotion } from './useTikoMotion';

let mockReducedMotion = false;
jest.mock('@/platform/reducedMotion/reducedMotion', () => ({ useReducedMotion: () => mockReducedMotion }));

beforeEach(() => {
  mockReducedMotion = false;
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const pass = async (seconds: number) => {
  await act(async () => {
    await jest.advanceTimersByTimeAsync(seconds * 1000);
  });
};

interface Shown {
  state: TikoState;
  accessory: TikoAccessory;
}

function showTiko(initialProps: Shown) {
  const hook = renderHook((props: Shown) => useTikoMotion({ ...props, mono: false, fit: 'room' }), {
    initialProps,
  });
  return { ...hook, shown: () => hook.result.current.values.get() };
}

const lidHeight = (path: unknown) => Number(String(path).split(/[ ,]/)[1]);

test('shuts its eyes gradually, then rests until the state changes', async () => {
  const { rerender, shown } = showTiko({ state: 'sleepy', accessory: 'none' });
  await pass(1);
  const awake = lidHeight(shown().lidL);
  rerender({ state: 'done', accessory: 'none' });
  await pass(0.2);
  const between = lidHeight(shown().lidL);
  expect(between).toBeLessThan(awake);
  expect(between).toBeGreaterThan(510);
  await pass(1);
  expect(lidHeight(shown().lidL)).toBe(510);
  await pass(0.1);
  expect(jest.getTimerCount()).toBe(0);

  rerender({ state: 'thinking', accessory: 'headphones' });
  await pass(0.2);
  expect(shown().headphones).toBeGreaterThan(0);
  expect(shown().headphones).toBeLessThan(1);
});

test('holds still when the user wants less motion', async () => {
  mockReducedMotion = true;
  const { rerender, shown } = showTiko({ state: 'idle', accessory: 'none' });
  rerender({ state: 'thinking', accessory: 'none' });
  await pass(0.5);
  expect([lidHeight(shown().lidL), lidHeight(shown().lidR)]).toEqual([514, 476]);
  await pass(0.1);
  expect(jest.getTimerCount()).toBe(0);
});

test('draws a silhouette in any colour', () => {
  render(<TikoDot state="idle" color="#123456" size={40} testID="tiko" />);
  const drawing = JSON.stringify(screen.toJSON());
  const maskId = /"name":"(tiko\w+-m)"/.exec(drawing)?.[1];
  expect(drawing).toContain(`"mask":"${maskId}"`);
});
