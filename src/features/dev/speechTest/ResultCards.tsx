import { View } from 'react-native';

import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { PALETTE } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { matchScore, modelShortName } from './matchScore';
import type { AsrTestResult } from './types';

interface ResultProps {
  result: AsrTestResult;
  expected: string;
}

interface Verdict {
  color: string;
  /** None for a model that failed. */
  tag?: string;
}

function judge({ text, hasThai, error }: AsrTestResult, expected: string): Verdict {
  if (error) return { color: PALETTE.HEX_EF4444 };
  const { exact, contains, charMatch } = matchScore(text, expected);
  if (exact) return { color: PALETTE.HEX_22C55E, tag: '✓ Exact match' };
  if (contains) return { color: PALETTE.HEX_3B82F6, tag: `~ Contains (${charMatch}%)` };
  if (hasThai) return { color: PALETTE.HEX_F59E0B, tag: `✗ Mismatch (${charMatch}%)` };
  return { color: PALETTE.HEX_EF4444, tag: '✗ No Thai' };
}

const Dot = ({ color }: { color: string }) => (
  <View style={{ width: 8, height: 8, borderRadius: 4, backgroundColor: color }} />
);

export function ResultCard({ result, expected }: ResultProps) {
  const { surface, isDark } = useAppTheme();
  const { model, text, durationMs, cost, error } = result;
  const { color, tag } = judge(result, expected);
  const price = cost === undefined ? '' : ` · $${cost.toFixed(6)}`;
  return (
    <View testID={`asr-result-${model}`} style={[appCardStyle(surface, isDark), { gap: 6, padding: 14 }]}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
        <Dot color={color} />
        <Text style={{ flexGrow: 1, fontSize: 14, fontWeight: '700', color: surface.text }}>
          {modelShortName(model)}
        </Text>
        <Text style={{ fontSize: 12, color: surface.mutedText }}>{`${durationMs}ms${price}`}</Text>
      </View>
      {error ? (
        <Text numberOfLines={3} style={{ fontFamily: 'monospace', fontSize: 12, color }}>
          {error}
        </Text>
      ) : (
        <Text style={{ fontSize: 18, lineHeight: 30, color: surface.text }}>{text || '(empty)'}</Text>
      )}
      {tag && <Text style={{ fontSize: 12, fontWeight: '600', color }}>{tag}</Text>}
    </View>
  );
}

export function HistoryRow({ result, expected }: ResultProps) {
  const { surface } = useAppTheme();
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      <Dot color={judge(result, expected).color} />
      <Text
        numberOfLines={1}
        style={{ width: 100, fontFamily: 'monospace', fontSize: 12, color: surface.mutedText }}
      >
        {modelShortName(result.model)}
      </Text>
      <Text numberOfLines={1} style={{ flex: 1, fontSize: 14, lineHeight: 24, color: surface.text }}>
        {result.error ? 'Error' : result.text || '(empty)'}
      </Text>
    </View>
  );
}
