import { useEffect, useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import type { RecordingOverlayState } from '@/features/lessonKit/runtime/runtimeContext';
import { useTranslation } from '@/locales/i18n';
import { LOWEST_UPRIGHT_WINDOW } from '@/ui/layout/layoutConstants';
import { useWindowSize } from '@/ui/layout/windowTiers';
import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { formatTime } from '@/ui/numbers/formatTime';
import { useStatusTonal } from '@/ui/surfaces/TonalSurface';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { LiveWaveform } from './LiveWaveform';
import { RecordCircle } from './RecordButton';

function useElapsedSeconds(): number {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    const shownAt = Date.now();
    const ticker = setInterval(() => setSeconds(Math.floor((Date.now() - shownAt) / 1000)), 1000);
    return () => clearInterval(ticker);
  }, []);
  return seconds;
}

const LAYOUT: ViewStyle = { gap: 16, paddingTop: 24, paddingBottom: 40 };
/** In two lines. */
const LOW_LAYOUT: ViewStyle = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  justifyContent: 'center',
  columnGap: 24,
  rowGap: 4,
  paddingTop: 8,
  paddingBottom: 12,
};

/** Covers the bottom of the screen while a record button is held. The finger goes on talking to the button below. */
export function RecordingOverlay({ cancelIntent, hint }: RecordingOverlayState) {
  const { t } = useTranslation('course');
  const { surface } = useAppTheme();
  const { danger } = useStatusTonal();
  const seconds = useElapsedSeconds();
  // On a phone lying on its side, the whole of it would hide what is to be said.
  const isLow = useWindowSize().height < LOWEST_UPRIGHT_WINDOW;
  const ink = cancelIntent ? danger.on : surface.text;
  const badge = cancelIntent ? { container: danger.on, on: danger.container } : danger;
  return (
    <View
      testID="recording-overlay"
      style={{
        position: 'absolute',
        left: 0,
        right: 0,
        bottom: 0,
        zIndex: 2,
        alignItems: 'center',
        paddingHorizontal: 24,
        ...(isLow ? LOW_LAYOUT : LAYOUT),
        borderTopLeftRadius: 32,
        borderTopRightRadius: 32,
        backgroundColor: cancelIntent ? danger.container : surface.cardBackground,
        pointerEvents: 'none',
      }}
    >
      <View
        style={{
          width: '100%',
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'space-between',
          gap: 24,
        }}
      >
        <View
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            height: 28,
            paddingHorizontal: 12,
            borderRadius: 999,
            backgroundColor: badge.container,
          }}
        >
          <View
            style={{
              width: 8,
              height: 8,
              borderRadius: 999,
              backgroundColor: cancelIntent ? badge.on : surface.destructive,
            }}
          />
          <Text style={{ fontSize: 13, lineHeight: 18, fontWeight: '600', color: badge.on }}>
            {t('speakingPractice.recordingStatus')}
          </Text>
        </View>
        {isLow && (
          <View style={{ flex: 1 }}>
            <LiveWaveform active color={ink} />
          </View>
        )}
        <DisplayNumber value={formatTime(seconds)} size="sm" color={ink} />
      </View>
      {!isLow && <LiveWaveform active color={ink} />}
      <Text style={{ fontSize: 13, fontWeight: '500', color: cancelIntent ? danger.on : surface.mutedText }}>
        {hint}
      </Text>
      {!isLow && (
        <View
          style={{
            width: 120,
            height: 120,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 60,
            backgroundColor: danger.container,
          }}
        >
          <RecordCircle
            icon="mic"
            background={cancelIntent ? danger.on : surface.destructive}
            color={cancelIntent ? danger.container : surface.destructiveForeground}
          />
        </View>
      )}
      <Text
        aria-hidden={cancelIntent}
        style={{ fontSize: 16, fontWeight: '600', color: ink, opacity: cancelIntent ? 0 : 1 }}
      >
        {t('speakingPractice.releaseToFinish')}
      </Text>
    </View>
  );
}
