import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLayoutSize } from '@/ui/layout/windowTiers';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { MasteryGrid, type MasteryGridLayout } from './MasteryGrid';
import type { LetterMasteryCell, SoundFigures, SoundType } from './types';

const FINAL_SOUNDS = ['ng', 'm', 'n', 'k', 't', 'p', 'o', 'i'] as const;
const VOWEL_LENGTHS = ['short', 'long', 'diphthong', 'special', 'other'] as const;

const isOneOf = <Value extends string>(values: readonly Value[], value: string): value is Value =>
  (values as readonly string[]).includes(value);

interface SoundGridProps {
  type: SoundType;
  cells: readonly LetterMasteryCell[];
  stats: SoundFigures;
}

/** The mastery of all letters of one kind, as their sounds go together. */
export function SoundGrid({ type, cells, stats }: SoundGridProps) {
  const { t } = useTranslation('training');
  const isCompact = useLayoutSize().tier === 'compact';
  const layouts: Record<SoundType, MasteryGridLayout> = {
    initials: { layout: 'fixed-columns', columns: isCompact ? 6 : 7 },
    vowels: {
      layout: 'grouped',
      groupBy: ({ length }) => length ?? 'other',
      groupOrder: VOWEL_LENGTHS,
      groupLabel: (length) => (
        <GroupLabel>{isOneOf(VOWEL_LENGTHS, length) ? t(`vowelCategories.${length}`) : length}</GroupLabel>
      ),
    },
    finals: {
      layout: 'grouped',
      groupBy: ({ ipa }) => ipa,
      groupOrder: FINAL_SOUNDS,
      groupLabel: (sound) => (
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <SoundChip>{sound}</SoundChip>
          <GroupLabel>{isOneOf(FINAL_SOUNDS, sound) ? t(`finalSoundLabels.${sound}`) : sound}</GroupLabel>
        </View>
      ),
    },
  };
  const masteredCount = stats.masteredCount ?? 0;
  const totalCount = stats.total ?? cells.filter((cell) => !cell.skipTraining).length;
  return (
    <MasteryGrid
      {...layouts[type]}
      testID="mastery-grid"
      data={cells}
      cellLabel={type === 'vowels' ? ({ example, char }) => example?.trim() || char : undefined}
      progress={{ masteredCount, totalCount }}
      progressLabel={t('stats.lettersMastered', { count: masteredCount, total: totalCount })}
    />
  );
}

function GroupLabel({ children }: { children: ReactNode }) {
  const { surface } = useAppTheme();
  return (
    <Text numberOfLines={2} style={{ flexShrink: 1, fontSize: 12, color: surface.text }}>
      {children}
    </Text>
  );
}

function SoundChip({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <Text
      style={{
        paddingHorizontal: 6,
        paddingVertical: 2,
        borderRadius: 4,
        overflow: 'hidden',
        fontSize: 12,
        fontWeight: '600',
        color: surface.mutedText,
        backgroundColor: surface.muted,
      }}
    >
      {children}
    </Text>
  );
}
