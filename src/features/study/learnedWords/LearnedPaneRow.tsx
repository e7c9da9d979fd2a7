import { memo } from 'react';
import { View } from 'react-native';

import { EntryPlayButton } from '@/features/wordLists/entries/EntryPlayButton';
import { PASS_THROUGH } from '@/platform/passThrough';
import { PaneRowShell } from '@/shell/chrome/PaneRowShell';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';

import type { LearnedRowProps } from './LearnedWordItem';
import { MasteryDot, RowTexts } from './parts';

interface LearnedPaneRowProps extends LearnedRowProps {
  selected: boolean;
  /** The row above is. */
  prevSelected: boolean;
}

/** A row beside the chosen word, which is marked over there. */
export const LearnedPaneRow = memo(function LearnedPaneRow({
  entry,
  index,
  isPlaying,
  onPlay,
  onPress,
  selected,
  prevSelected,
}: LearnedPaneRowProps) {
  const testID = `learned-words-row-${index}`;
  return (
    <PaneRowShell index={index} selected={selected} prevSelected={prevSelected}>
      <PointerRowPressable
        testID={testID}
        accessibilityRole="button"
        selected={selected}
        onPress={() => onPress(entry)}
        siblingActions={{
          right: 12,
          node: (
            <View style={[PASS_THROUGH, { flexDirection: 'row', alignItems: 'center', gap: 8 }]}>
              <MasteryDot entry={entry} />
              <EntryPlayButton testID={`${testID}-play`} isPlaying={isPlaying} onPlay={() => onPlay(entry)} />
            </View>
          ),
        }}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          paddingHorizontal: 12,
          paddingVertical: 10,
        }}
      >
        <RowTexts entry={entry} />
      </PointerRowPressable>
    </PaneRowShell>
  );
});
