import { Text } from 'react-native';

import { ThaiRNText } from '@/ui/thai/ThaiRNText';
import { type SurfaceTokens, useAppTheme } from '@/ui/theme/useAppTheme';

import {
  compareThaiInput,
  getThaiGraphemeClusters,
  normalizeThaiText,
  type TypingClusterResult,
} from './typedClusters';

const FONT_SIZE = 34;

interface TypedThaiProps {
  target: string;
  value: string;
  /** The target shows faintly, and takes on colours as it is typed. */
  showsTarget: boolean;
  placeholder?: string;
}

export function TypedThai({ target, value, showsTarget, placeholder }: TypedThaiProps) {
  const { surface, isDark } = useAppTheme();
  if (!showsTarget && value === '') {
    return (
      <Text style={{ fontSize: 16, textAlign: 'center', color: surface.mutedForeground }}>{placeholder}</Text>
    );
  }
  return (
    <ThaiRNText
      testID="thai-typed-text"
      style={{
        fontSize: FONT_SIZE,
        fontWeight: isDark ? '500' : '600',
        textAlign: 'center',
        color: surface.text,
      }}
    >
      {showsTarget
        ? judgedClusters(target, value).map((cluster, index) => (
            <Text key={index} style={clusterStyle(cluster, surface)}>
              {cluster.status === 'incorrect' ? cluster.actual : cluster.expected}
            </Text>
          ))
        : value}
    </ThaiRNText>
  );
}

/** With what was typed beyond the target's end. */
function judgedClusters(target: string, value: string): TypingClusterResult[] {
  const results = compareThaiInput(target, value);
  const surplus = getThaiGraphemeClusters(normalizeThaiText(value)).slice(results.length);
  return [
    ...results,
    ...surplus.map((cluster) => ({ status: 'incorrect', expected: cluster, actual: cluster }) as const),
  ];
}

function clusterStyle({ status }: TypingClusterResult, surface: SurfaceTokens) {
  switch (status) {
    case 'correct':
      return { color: surface.primaryAccent };
    case 'incorrect':
      return { color: surface.dangerText, backgroundColor: surface.dangerBackground };
    case 'composing':
      return { color: surface.warningText };
    case 'pending':
      return { color: surface.mutedForeground };
  }
}
