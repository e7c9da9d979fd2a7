import { View } from 'react-native';

import { BareButton } from '@/ui/buttons/BareButton';
import { Text } from '@/ui/text/Text';
import { PALETTE } from '@/ui/theme/palette';

import type { AddLog } from './addLog';
import { playGreeting, playSampleDirectly, playSyllable, resetAudio } from './audioTests';
import { TestCard } from './TestCard';

export function AudioDebugCard({ addLog }: { addLog: AddLog }) {
  return (
    <TestCard
      number={11}
      title="Audio Debug"
      desc="Reset audio cache + counters, then test playback. Check console for detailed logs."
      borderColor={PALETTE.HEX_FDA4AF}
    >
      <View style={{ gap: 8 }}>
        <TestButton testID="audio-reset" color={PALETTE.HEX_DC2626} onPress={() => void resetAudio(addLog)}>
          Reset Audio (clear cache + counters)
        </TestButton>
        <TestButton
          testID="audio-greeting"
          color={PALETTE.HEX_2563EB}
          onPress={() => void playGreeting(addLog)}
        >
          Test Audio Playback (Azure Neural)
        </TestButton>
        <TestButton
          testID="audio-https"
          color={PALETTE.HEX_15803D}
          onPress={() => void playSampleDirectly(addLog)}
        >
          Test HTTPS URL (bypass file cache)
        </TestButton>
        <Text style={{ fontSize: 11, lineHeight: 18, fontWeight: '700', color: PALETTE.HEX_767676 }}>
          Single Syllable (อุ → backend uses rate=&quot;slow&quot;)
        </Text>
        <TestButton
          testID="audio-syllable"
          color={PALETTE.HEX_2563EB}
          onPress={() => void playSyllable(addLog)}
        >
          Single Syllable (Azure, rate=slow)
        </TestButton>
      </View>
    </TestCard>
  );
}

interface TestButtonProps {
  testID: string;
  color: string;
  onPress: () => void;
  children: string;
}

function TestButton({ testID, color, onPress, children }: TestButtonProps) {
  return (
    <BareButton
      testID={testID}
      onPress={onPress}
      style={{ alignItems: 'center', padding: 12, borderRadius: 8, backgroundColor: color }}
    >
      <Text style={{ fontSize: 13, fontWeight: '700', textAlign: 'center', color: PALETTE.HEX_FFFFFF }}>
        {children}
      </Text>
    </BareButton>
  );
}
