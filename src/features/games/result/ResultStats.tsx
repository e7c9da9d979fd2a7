import { View } from 'react-native';

import { DisplayNumber } from '@/ui/numbers/DisplayNumber';
import { NUMBER_HERO_RULE_WIDTH } from '@/ui/numbers/NumberHero';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { GAME_SCORE_FORMAT } from '../leaderboard/boardEntries';
import type { GameFigure } from '../types';

export function ResultStats({ xpEarned, stats }: { xpEarned: number; stats: GameFigure[] }) {
  const { surface } = useAppTheme();
  const cells: GameFigure[] = [{ value: `+${GAME_SCORE_FORMAT.format(xpEarned)}`, label: 'XP' }, ...stats];
  return (
    <View testID="game-result-stats" style={{ flexDirection: 'row' }}>
      {cells.map(({ label, ...figure }, index) => (
        <View
          key={label}
          testID={`game-result-stat-${index}`}
          style={{
            flex: 1,
            minWidth: 0,
            paddingLeft: index === 0 ? 0 : 12,
            borderLeftWidth: index === 0 ? 0 : NUMBER_HERO_RULE_WIDTH,
            borderLeftColor: surface.text,
          }}
        >
          <DisplayNumber size="title" {...figure} />
          <Text numberOfLines={1} style={{ fontSize: 12, color: surface.mutedText }}>
            {label}
          </Text>
        </View>
      ))}
    </View>
  );
}
