import { View } from 'react-native';

import { useHeldKey } from '@/platform/gestures/useHeldKey';
import { useHeldTouch } from '@/platform/gestures/useHeldTouch';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon, type VelmarionIconName } from '@/ui/icons/VelmarionIcon';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { hexToRgba } from '@/ui/theme/strictColors';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DevPage } from '../DevPage';
import { dropText, type RecorderTestResult } from './recorderResult';
import { useRecorderTest } from './useRecorderTest';

export function RecorderTestScreen() {
  const { surface } = useAppTheme();
  const test = useRecorderTest();
  return (
    <DevPage testID="recorder-test" title="Recorder Test" parent="/dev">
      <Text style={{ fontSize: 14, lineHeight: 22, color: surface.mutedText }}>
        按住说话，松手停止。按下的同时就开始说。松手后播放录音，听听开头有没有被截掉。控制台里的开头音量曲线：第一个值正好是
        0.0000，说明硬件还没开始采集；底噪在 0.001 以上是正常的，只说明你还没开口。
      </Text>
      {test.permission !== 'granted' && (
        <PermissionNotice isAsking={test.permission === 'asking'} onPress={test.askAgain} />
      )}
      <HoldButton test={test} />
      {test.error !== null && (
        <Notice testID="recorder-error">
          <NoticeText>{test.error}</NoticeText>
        </Notice>
      )}
      {test.results.map((result) => (
        <RecordingCard key={result.fileUri} result={result} onPlay={() => void test.play(result.fileUri)} />
      ))}
    </DevPage>
  );
}

function PermissionNotice({ isAsking, onPress }: { isAsking: boolean; onPress: () => void }) {
  const { surface } = useAppTheme();
  const icon: VelmarionIconName = isAsking ? 'hourglass_empty' : 'mic_off';
  return (
    <BareButton testID="recorder-permission" disabled={isAsking} onPress={onPress}>
      <Notice>
        <VelmarionIcon name={icon} size={20} color={surface.dangerText} accessibilityLabel="" />
        <NoticeText>
          {isAsking
            ? '正在申请麦克风权限…'
            : '没有麦克风权限。点这里重新申请；如果系统没有弹出提示，请到系统设置里手动打开。'}
        </NoticeText>
      </Notice>
    </BareButton>
  );
}

function Notice({ testID, children }: { testID?: string; children: React.ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      accessibilityRole={testID ? 'alert' : undefined}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        padding: 14,
        borderRadius: 12,
        backgroundColor: hexToRgba(surface.destructive, 0.1),
      }}
    >
      {children}
    </View>
  );
}

function NoticeText({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, color: surface.dangerText }}>{children}</Text>;
}

function HoldButton({ test }: { test: ReturnType<typeof useRecorderTest> }) {
  const { surface, isDark } = useAppTheme();
  const { permission, elapsedMs, press, release } = test;
  const isRecording = elapsedMs !== null;
  const isReady = permission === 'granted';
  const handlers = { accepts: () => isReady, onStart: press, onEnd: () => void release() };
  const touch = useHeldTouch({ ...handlers, onMove: () => {} });
  const key = useHeldKey(handlers);
  const color = isRecording ? surface.destructiveForeground : surface.text;
  return (
    <View
      {...touch}
      {...key}
      testID="recorder-hold"
      accessible
      accessibilityRole="button"
      accessibilityState={{ disabled: !isReady }}
      style={[
        touch.style,
        appCardStyle(surface, isDark, 'default', 24),
        {
          alignItems: 'center',
          justifyContent: 'center',
          gap: 8,
          minHeight: 120,
          opacity: isReady ? 1 : 0.4,
        },
        isRecording && { backgroundColor: surface.destructive },
      ]}
    >
      <VelmarionIcon name="mic" size={32} color={color} accessibilityLabel="" />
      <Text style={{ fontSize: 16, fontWeight: '600', color }}>
        {isRecording ? `录音中 ${(elapsedMs / 1000).toFixed(1)}s` : '按住录音'}
      </Text>
    </View>
  );
}

function RecordingCard({ result, onPlay }: { result: RecorderTestResult; onPlay: () => void }) {
  const { surface, isDark } = useAppTheme();
  const rows = {
    leadingVoice: result.leadingVoiceMs < 0 ? '始终没有达到阈值' : `${result.leadingVoiceMs} ms`,
    firstFrame: `${result.firstFrameDelayMs} ms`,
    startLatency: `${result.startLatencyMs} ms`,
    wallClock: `${result.wallClockMs} ms`,
    pcmDuration: `${result.pcmDurationMs} ms`,
    drop: dropText(result.dropRate),
    bytes: String(result.bytes),
  };
  return (
    <View testID="recorder-result" style={[appCardStyle(surface, isDark), { gap: 6, padding: 16 }]}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <Text style={{ flex: 1, fontSize: 15, fontWeight: '600', color: surface.text }}>
          {`peak ${result.peak.toFixed(3)} · rms ${result.rms.toFixed(4)}`}
        </Text>
        <RoundButton testID="recorder-play" accessibilityLabel="播放" color={surface.muted} onPress={onPlay}>
          <VelmarionIcon name="play_arrow" size={22} color={surface.text} accessibilityLabel="" />
        </RoundButton>
      </View>
      {Object.entries(rows).map(([label, value]) => (
        <View key={label} style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 16 }}>
          <Text style={{ fontSize: 13, color: surface.mutedText }}>{label}</Text>
          <Text style={{ flexShrink: 1, fontFamily: 'monospace', fontSize: 13, color: surface.text }}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  );
}
