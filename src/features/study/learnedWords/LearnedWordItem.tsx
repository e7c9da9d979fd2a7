import { View } from 'react-native';

import { EntryPlayButton } from '@/features/wordLists/entries/EntryPlayButton';
import { PASS_THROUGH } from '@/platform/passThrough';
import { PaneRowShell } from '@/shell/chrome/PaneRowShell';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { KnownButton, LearnedWordSenses, MasteryDot, RowTexts } from './parts';
import type { LearnedWordEntry } from './types';

const SIDE = 16;

export interface LearnedRowProps {
  entry: LearnedWordEntry;
  /** From 0. */
  index: number;
  isPlaying: boolean;
  onPlay: () => void;
  onPress: () => void;
}

interface LearnedWordItemProps extends LearnedRowProps {
  isExpanded: boolean;
  onToggleKnown: () => void;
}

/** A row that opens in its place to show the word's meanings. */
export function LearnedWordItem({
  entry,
  index,
  isPlaying,
  onPlay,
  onPress,
  isExpanded,
  onToggleKnown,
}: LearnedWordItemProps) {
  const { surface } = useAppTheme();
  const testID = `learned-words-row-${index}`;
  return (
    <PaneRowShell index={index} inset={0}>
      <PointerRowPressable
        testID={testID}
        accessibilityRole="button"
        aria-expanded={isExpanded}
        onPress={onPress}
        siblingActions={{
          right: SIDE,
          node: (
            <View style={[PASS_THROUGH, { flexDirection: 'row', alignItems: 'center', gap: 8 }]}>
              <MasteryDot entry={entry} />
              <KnownButton entry={entry} onToggle={onToggleKnown} testIDSuffix={index} />
              <EntryPlayButton testID={`${testID}-play`} isPlaying={isPlaying} onPlay={onPlay} />
              <View
                style={{ pointerEvents: 'none', transform: [{ rotate: isExpanded ? '180deg' : '0deg' }] }}
              >
                <VelmarionIcon name="expand_more" size={20} color={surface.mutedText} accessibilityLabel="" />
              </View>
            </View>
          ),
        }}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          minHeight: 64,
          paddingHorizontal: SIDE,
          paddingVertical: 10,
        }}
      >
        <RowTexts entry={entry} showsIpa wholeTranslation={isExpanded} />
      </PointerRowPressable>
      {isExpanded && !!entry.globalWord.senses?.length && (
        <View testID={`${testID}-senses`} style={{ paddingHorizontal: SIDE, paddingBottom: 16 }}>
          <LearnedWordSenses entry={entry} />
        </View>
      )}
    </PaneRowShell>
  );
}
