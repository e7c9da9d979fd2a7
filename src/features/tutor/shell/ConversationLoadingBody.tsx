import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { PulsingView } from '@/ui/surfaces/PulsingView';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { useReducedMotionFlag } from '@/ui/useReducedMotionFlag';

const TITLE_BARS = [
  { width: 72, delayMs: 0 },
  { width: 88, delayMs: 100 },
  { width: 64, delayMs: 200 },
];
const REPLY_BARS = [
  { width: 240, delayMs: 200 },
  { width: 200, delayMs: 280 },
  { width: 160, delayMs: 360 },
];

/** Stands for the chat until it is there. */
export function ConversationLoadingBody() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View
      testID="conversation-loading"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('loading')}
      style={{ flex: 1, paddingTop: 60, paddingHorizontal: 20, backgroundColor: surface.appBackground }}
    >
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 8, marginBottom: 32 }}>
        {TITLE_BARS.map((bar) => (
          <ShimmerBar key={bar.width} height={32} {...bar} />
        ))}
      </View>
      <View style={{ alignItems: 'flex-end', marginBottom: 24 }}>
        <ShimmerBar width={180} height={16} delayMs={150} />
      </View>
      <View style={{ gap: 10 }}>
        {REPLY_BARS.map((bar) => (
          <ShimmerBar key={bar.width} height={16} {...bar} />
        ))}
      </View>
    </View>
  );
}

interface ShimmerBarProps {
  width: number;
  height?: number;
  delayMs: number;
}

export function ShimmerBar({ width, height = 14, delayMs }: ShimmerBarProps) {
  const { surface } = useAppTheme();
  const isStill = useReducedMotionFlag();
  const [isPulsing, setPulsing] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setPulsing(true), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs]);
  const bar = <View style={{ width, height, borderRadius: 999, backgroundColor: surface.border }} />;
  if (isStill || !isPulsing) return <View style={{ opacity: 0.7 }}>{bar}</View>;
  return (
    <View style={{ opacity: 0.7 }}>
      <PulsingView dimmedTo={0.4} durationMs={800}>
        {bar}
      </PulsingView>
    </View>
  );
}
