import { useState } from 'react';
import { View } from 'react-native';

import { useRecorder } from '@/services/audio/useRecorder';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { AudioPlayButton } from '@/ui/controls/AudioPlayButton';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { Samples, Section } from './Section';

const WORDS = [
  { key: 'market', text: 'ตลาด', size: 'md' },
  { key: 'water', text: 'น้ำ', size: 'sm' },
  { key: 'chicken', text: 'ไก่', size: 'xs' },
] as const;

export function SoundSection() {
  const { surface } = useAppTheme();
  return (
    <Section title="Sound and recording">
      <Samples>
        {WORDS.map(({ key, text, size }) => (
          <View key={key} style={{ alignItems: 'center', gap: 4 }}>
            <AudioPlayButton testID={`v3-showcase-play-${key}`} text={text} size={size} />
            <ThaiRNText style={{ fontSize: 18, color: surface.text }}>{text}</ThaiRNText>
          </View>
        ))}
      </Samples>
      <RecorderSample />
    </Section>
  );
}

function RecorderSample() {
  const { surface } = useAppTheme();
  const recorder = useRecorder({ requestPermissionOnMount: false });
  const [message, setMessage] = useState('Nothing recorded yet.');
  const [hasRecording, setHasRecording] = useState(false);

  async function start() {
    if (!(await recorder.requestPermission())) {
      setMessage('The microphone is not available. Everything else goes on working.');
      return;
    }
    await recorder.startRecording();
    setMessage('Recording…');
  }

  async function stop() {
    const { audioData, format } = await recorder.stopRecording();
    setHasRecording(true);
    setMessage(`Recorded ${Math.round((audioData.length * 3) / 4 / 1024)} KB of ${format.toUpperCase()}.`);
  }

  const attempt = (step: () => Promise<void>) => () => {
    step().catch((error: unknown) => setMessage(`Failed: ${String(error)}`));
  };

  return (
    <>
      <Text testID="v3-showcase-recorder-state" style={{ fontSize: 14, color: surface.mutedText }}>
        {message}
      </Text>
      <Samples>
        <PrimaryButton
          fit
          tone={recorder.isRecording ? 'destructive' : 'primary'}
          icon={recorder.isRecording ? 'stop' : 'mic'}
          testID="v3-showcase-record"
          onPress={attempt(recorder.isRecording ? stop : start)}
        >
          {recorder.isRecording ? `Stop · ${(recorder.durationMs / 1000).toFixed(1)} s` : 'Record'}
        </PrimaryButton>
        <SecondaryPressable
          size="lg"
          testID="v3-showcase-replay"
          disabled={!hasRecording || recorder.isRecording}
          onPress={attempt(recorder.playLastRecording)}
        >
          Play the recording
        </SecondaryPressable>
      </Samples>
    </>
  );
}
