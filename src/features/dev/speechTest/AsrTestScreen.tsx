import { useState, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { chosenProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { TextField } from '@/ui/controls/TextField';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Spinner } from '@/ui/states/Spinner';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DevPage } from '../DevPage';
import { SmallHeading } from '../SmallHeading';
import { ASR_TEST_MODELS, ASR_TEST_PROMPTS } from './prompts';
import { HistoryRow, ResultCard } from './ResultCards';
import { useAsrTest } from './useAsrTest';

const VOCABULARY = ASR_TEST_PROMPTS.map(({ thai }) => thai).join(', ');
const RECORD_SIZE = 80;

export function AsrTestScreen() {
  const { surface } = useAppTheme();
  const [promptIndex, setPromptIndex] = useState(0);
  const [context, setContext] = useState('');
  const [models, setModels] = useState(() =>
    ASR_TEST_MODELS.filter(({ defaultOn }) => defaultOn).map(({ id }) => id),
  );
  const { thai: prompt, hint } = ASR_TEST_PROMPTS[promptIndex];
  const test = useAsrTest({ prompt, context, models });
  const { audio, results, runs, error } = test;
  const toggleModel = (id: string) =>
    setModels((chosen) => (chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]));

  return (
    <DevPage testID="asr-test" title="ASR Model Test" parent="/dev">
      <View style={{ alignItems: 'center', gap: 8 }}>
        <SmallHeading>SAY THIS</SmallHeading>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <ThaiRNText
            testID="asr-prompt"
            style={{
              flexShrink: 1,
              fontSize: 28,
              fontWeight: '700',
              textAlign: 'center',
              color: surface.text,
            }}
          >
            {prompt}
          </ThaiRNText>
          <BareButton
            testID="asr-play-prompt"
            accessibilityLabel={`Play ${prompt}`}
            onPress={() => void audio.play(prompt)}
            style={{
              width: 44,
              height: 44,
              borderRadius: 22,
              alignItems: 'center',
              justifyContent: 'center',
            }}
          >
            <VelmarionIcon
              name="volume_up"
              size={24}
              color={audio.playingText === prompt ? surface.primary : surface.mutedText}
              accessibilityLabel=""
            />
          </BareButton>
        </View>
        <Text
          style={{ fontFamily: 'monospace', fontSize: 13, textAlign: 'center', color: surface.mutedText }}
        >
          {hint}
        </Text>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={{ alignSelf: 'stretch', marginHorizontal: -20 }}
          contentContainerStyle={{ gap: 8, paddingHorizontal: 20, paddingVertical: 4 }}
        >
          {ASR_TEST_PROMPTS.map(({ thai }, index) => (
            <Chip
              key={thai}
              testID={`asr-prompt-${index}`}
              selected={index === promptIndex}
              onPress={() => setPromptIndex(index)}
            >
              {thai}
            </Chip>
          ))}
        </ScrollView>
      </View>

      <Block title="CONTEXT (conversation history, optional)">
        <TextField
          label="Context"
          hidesLabel
          multiline
          minHeight={60}
          testID="asr-context"
          placeholder="e.g. previous ASR result or domain description"
          value={context}
          onChangeText={setContext}
        />
      </Block>
      <Block title="VOCABULARY (auto from prompts, weight 3-4 / target 50)">
        <View style={{ borderRadius: 12, padding: 12, backgroundColor: surface.muted }}>
          <Text numberOfLines={2} style={{ fontSize: 13, lineHeight: 22, color: surface.mutedText }}>
            {VOCABULARY}
          </Text>
        </View>
      </Block>
      <Block title={`MODELS (${models.length}/${ASR_TEST_MODELS.length})`}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {ASR_TEST_MODELS.map(({ id, label }) => (
            <Chip
              key={id}
              testID={`asr-model-${id}`}
              selected={models.includes(id)}
              onPress={() => toggleModel(id)}
            >
              {label}
            </Chip>
          ))}
        </View>
      </Block>

      <RecordControls test={test} />
      {test.busy === 'transcribing' && <Spinner size="large" color={surface.primary} />}
      {error !== null && (
        <View
          accessibilityRole="alert"
          testID="asr-error"
          style={{
            padding: 14,
            borderRadius: 12,
            borderWidth: 1,
            borderColor: PALETTE.HEX_FECACA,
            backgroundColor: PALETTE.HEX_FEE2E2,
          }}
        >
          <Text style={{ fontSize: 14, color: PALETTE.HEX_991B1B }}>{error}</Text>
        </View>
      )}
      {results.length > 0 && (
        <Block title={`RESULTS — expected: ${prompt}`}>
          {results.map((result, index) => (
            <ResultCard key={index} result={result} expected={prompt} />
          ))}
        </Block>
      )}
      {runs.length > 1 && (
        <Block title="HISTORY">
          {runs.slice(1).map((run) => (
            <View
              key={run.id}
              testID={`asr-run-${run.id}`}
              style={{ gap: 4, padding: 12, borderRadius: 12, borderWidth: 1, borderColor: surface.border }}
            >
              <Text style={{ fontSize: 13, fontWeight: '600', color: surface.text }}>
                {`#${run.id} · ${run.timestamp} · ${run.prompt}`}
              </Text>
              {run.results.map((result, index) => (
                <HistoryRow key={index} result={result} expected={run.prompt} />
              ))}
            </View>
          ))}
        </Block>
      )}
    </DevPage>
  );
}

function Block({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ gap: 8 }}>
      <SmallHeading>{title}</SmallHeading>
      {children}
    </View>
  );
}

interface ChipProps {
  selected: boolean;
  testID: string;
  onPress: () => void;
  children: string;
}

function Chip({ selected, testID, onPress, children }: ChipProps) {
  const { surface, isDark } = useAppTheme();
  return (
    <BareButton
      {...chosenProps(selected)}
      testID={testID}
      onPress={onPress}
      style={[
        appCardStyle(surface, isDark, 'default', 999),
        { minHeight: 40, justifyContent: 'center', paddingHorizontal: 14 },
        selected && { backgroundColor: surface.primary },
      ]}
    >
      <Text
        numberOfLines={1}
        style={{ fontSize: 14, lineHeight: 24, color: selected ? PALETTE.HEX_FFFFFF : surface.text }}
      >
        {children}
      </Text>
    </BareButton>
  );
}

function RecordControls({ test }: { test: ReturnType<typeof useAsrTest> }) {
  const { surface } = useAppTheme();
  const { busy, recorder, results } = test;
  const { isRecording } = recorder;
  let color = surface.primary;
  let status = 'Tap to record Thai speech';
  if (isRecording) {
    color = PALETTE.HEX_EF4444;
    status = `Recording... ${Math.floor(recorder.durationMs / 1000)}s`;
  }
  if (busy === 'starting') {
    color = PALETTE.HEX_9CA3AF;
    status = 'Starting mic...';
  }
  if (busy === 'transcribing') status = 'Transcribing...';
  return (
    <View style={{ alignItems: 'center', gap: 8 }}>
      <BareButton
        testID="asr-record"
        accessibilityLabel={isRecording ? 'Stop recording' : 'Record'}
        disabled={busy !== null}
        onPress={test.toggleRecording}
        style={{
          width: RECORD_SIZE,
          height: RECORD_SIZE,
          borderRadius: RECORD_SIZE / 2,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: color,
          opacity: busy === 'transcribing' ? 0.5 : 1,
        }}
      >
        {busy === 'starting' ? (
          <Spinner size="small" color={PALETTE.HEX_FFFFFF} />
        ) : (
          <VelmarionIcon
            name={isRecording ? 'stop' : 'mic'}
            size={32}
            color={PALETTE.HEX_FFFFFF}
            accessibilityLabel=""
          />
        )}
      </BareButton>
      <Text testID="asr-status" style={{ fontSize: 14, color: surface.mutedText }}>
        {status}
      </Text>
      {!isRecording && busy !== 'transcribing' && results.length > 0 && (
        <BareButton
          testID="asr-replay"
          onPress={() => void recorder.playLastRecording()}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingHorizontal: 12 }}
        >
          <VelmarionIcon name="replay" size={18} color={surface.text} accessibilityLabel="" />
          <Text style={{ fontSize: 14, fontWeight: '600', color: surface.text }}>Replay last</Text>
        </BareButton>
      )}
      {!recorder.permissionGranted && (
        <Text style={{ fontSize: 13, color: surface.dangerText }}>Microphone permission required</Text>
      )}
    </View>
  );
}
