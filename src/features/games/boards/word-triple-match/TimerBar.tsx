import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';

import { performanceNow } from '@/platform/performanceClock/performanceClock';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { TIMER_HEIGHT } from './tripleViews';

const TICK_MS = 100;
/** The engine's own limit has to be past when it is told. */
const EXPIRY_MARGIN_MS = 150;
const WARNING_MS = 3000;

const steadyNow = () => performanceNow() ?? Date.now();

interface TimerBarProps {
  timeLeftMs: number;
  /** What may pass until the time has run out. */
  expireAfterMs: number;
  totalMs: number;
  /** Another one starts the time anew. */
  resetKey: string;
  running: boolean;
  width: number;
  secondsLabel: (seconds: number) => string;
  timeLeftLabel: string;
  onExpire: () => void;
}

export function TimerBar(props: TimerBarProps) {
  const { timeLeftMs, totalMs, resetKey, running, width, secondsLabel, timeLeftLabel } = props;
  const { surface, brandPrimary } = useAppTheme();
  const shownMs = useCountdown(`${resetKey}/${timeLeftMs}`, props);
  const seconds = secondsLabel(Math.ceil(shownMs / 1000));
  const color = shownMs <= WARNING_MS ? surface.warningText : brandPrimary;
  return (
    <View
      testID="triple-timer"
      accessible
      accessibilityLabel={`${timeLeftLabel} ${seconds}`}
      style={{ width, height: TIMER_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 8 }}
    >
      <View
        style={{ flex: 1, height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: surface.muted }}
      >
        <View
          style={{
            width: '100%',
            height: 6,
            borderRadius: 3,
            backgroundColor: color,
            transformOrigin: 'left',
            transform: [{ scaleX: Math.min(1, shownMs / totalMs) }],
          }}
        />
      </View>
      <Text
        aria-hidden={!running}
        style={{
          minWidth: 40,
          textAlign: 'right',
          fontSize: 13,
          fontWeight: '600',
          fontVariant: ['tabular-nums'],
          color,
        }}
      >
        {seconds}
      </Text>
    </View>
  );
}

/** The milliseconds left to show. Counts only while the game runs, and tells once when they are over. */
function useCountdown(key: string, { timeLeftMs, expireAfterMs, running, onExpire }: TimerBarProps): number {
  const [counted, setCounted] = useState({ key, ms: 0 });
  const hasExpired = useRef(false);
  const passed = useRef(0);
  useEffect(() => {
    passed.current = 0;
    hasExpired.current = false;
  }, [key]);

  const count = useEffectEvent((ms: number) => {
    passed.current += ms;
    setCounted({ key, ms: passed.current });
    if (hasExpired.current || passed.current < expireAfterMs + EXPIRY_MARGIN_MS) return;
    hasExpired.current = true;
    onExpire();
  });
  useEffect(() => {
    if (!running) return;
    let last = steadyNow();
    const timer = setInterval(() => {
      const now = steadyNow();
      count(now - last);
      last = now;
    }, TICK_MS);
    return () => clearInterval(timer);
  }, [running, key]);
  return Math.max(0, timeLeftMs - (counted.key === key ? counted.ms : 0));
}
