import { View } from 'react-native';

import { getGameMeta } from '@/features/gameKit/gameRegistry';
import type { Difficulty, GameId } from '@/features/gameKit/vocabulary';
import { useTranslation } from '@/locales/i18n';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { GroupedRowDivider } from '@/ui/rows/groupedRows';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { DIFFICULTY_CONFIGS as MEMORY } from '../engines/memory-match/rules';
import { DIFFICULTY_CONFIGS as PAIRS, requirePairDifficulty } from '../engines/word-pair-match/rules';
import type { GamesTranslate } from '../types';

/** A difficulty in figures. */
export function difficultyDetail(gameId: GameId, difficulty: Difficulty, t: GamesTranslate): string {
  const isMemory = gameId === 'memory-match';
  const config = isMemory ? MEMORY[difficulty] : PAIRS[requirePairDifficulty(difficulty)];
  const { gridCols: cols, gridRows: rows, totalPairs: pairs, multiplier } = config;
  return isMemory
    ? t('native.intro.difficultyDetail.memory-match', {
        cols,
        rows,
        pairs,
        multiplier,
        seconds: MEMORY[difficulty].memoryDuration,
      })
    : t('native.intro.difficultyDetail.word-pair-match', { cols, rows, pairs, multiplier });
}

interface DifficultyPickerProps {
  gameId: GameId;
  value: Difficulty;
  onChange: (difficulty: Difficulty) => void;
}

export function DifficultyPicker({ gameId, value, onChange }: DifficultyPickerProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <View testID="game-intro-difficulty" style={{ gap: 12 }}>
      <View
        style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 }}
      >
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={{ fontSize: 15, fontWeight: '600', color: surface.text }}
        >
          {t('native.intro.difficulty')}
        </Text>
        <Text style={{ fontSize: 13, color: surface.mutedText }}>{t('native.intro.difficultyHint')}</Text>
      </View>
      <M3SegmentedControl
        label={t('native.intro.difficulty')}
        value={value}
        onChange={onChange}
        options={getGameMeta(gameId).difficulties.map((difficulty) => ({
          value: difficulty,
          label: t(`difficulty.${difficulty}`),
          testID: `game-intro-difficulty-${difficulty}`,
        }))}
      />
      <Text testID="game-intro-difficulty-detail" style={{ fontSize: 13, color: surface.mutedText }}>
        {difficultyDetail(gameId, value, t)}
      </Text>
      <GroupedRowDivider />
    </View>
  );
}
