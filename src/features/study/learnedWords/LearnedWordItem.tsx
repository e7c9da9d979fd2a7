import { memo } from 'react';

import { EntryPlayButton } from '@/features/wordLists/entries/EntryPlayButton';
import { ExpandableRow } from '@/features/wordLists/entries/ExpandableRow';

import { KnownButton, LearnedWordSenses, MasteryDot, RowTexts } from './parts';
import type { LearnedWordEntry } from './types';

export interface LearnedRowProps {
  entry: LearnedWordEntry;
  /** From 0. */
  index: number;
  isPlaying: boolean;
  /** The same functions for all rows, so that one change redraws one row. */
  onPlay: (entry: LearnedWordEntry) => void;
  onPress: (entry: LearnedWordEntry) => void;
}

interface LearnedWordItemProps extends LearnedRowProps {
  isExpanded: boolean;
  onToggleKnown: (entry: LearnedWordEntry) => void;
}

/** A row that opens in its place to show the word's meanings. */
export const LearnedWordItem = memo(function LearnedWordItem({
  entry,
  index,
  isPlaying,
  onPlay,
  onPress,
  isExpanded,
  onToggleKnown,
}: LearnedWordItemProps) {
  const testID = `learned-words-row-${index}`;
  return (
    <ExpandableRow
      testID={testID}
      index={index}
      isExpanded={isExpanded}
      onPress={() => onPress(entry)}
      buttons={
        <>
          <MasteryDot entry={entry} />
          <KnownButton entry={entry} onToggle={() => onToggleKnown(entry)} testIDSuffix={index} />
          <EntryPlayButton testID={`${testID}-play`} isPlaying={isPlaying} onPlay={() => onPlay(entry)} />
        </>
      }
      texts={<RowTexts entry={entry} showsIpa wholeTranslation={isExpanded} />}
      senses={!!entry.globalWord.senses?.length && <LearnedWordSenses entry={entry} />}
    />
  );
});
