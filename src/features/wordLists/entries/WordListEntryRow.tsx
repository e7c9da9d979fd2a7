import { View } from 'react-native';

import type { AppLocale } from '@/locales/localeStore';
import { chosenProps } from '@/platform/chosen/chosenProps';

import { EntryButtons } from './EntryButtons';
import { EntryTexts } from './EntryTexts';
import { ExpandableRow } from './ExpandableRow';
import {
  EntryKnownToggleButton,
  type EntrySelection,
  EntrySelectIndicator,
  type KnownToggle,
} from './MarkKnownToggle';
import { RemovableRow } from './RemovableRow';
import { type EntryActionHandlers, useEntryActions } from './useEntryActions';
import { WordListEntrySenses } from './WordListEntrySenses';

interface WordListEntryRowProps extends EntryActionHandlers {
  locale: AppLocale;
  isPlaying: boolean;
  isExpanded: boolean;
  onToggleExpand: () => void;
  /** From 0. */
  index: number;
  knownToggle?: KnownToggle | null;
  /** Takes the toggle's place while words are being chosen. */
  selection?: EntrySelection | null;
}

/** A word of a list, which opens to show all that is known of it. */
export function WordListEntryRow({
  locale,
  isPlaying,
  isExpanded,
  onToggleExpand,
  index,
  knownToggle,
  selection,
  ...handlers
}: WordListEntryRowProps) {
  const { entry, onRemove } = handlers;
  const { copy, play, rowProps } = useEntryActions(handlers);
  const testID = `word-row-${index}`;
  return (
    <RemovableRow index={index} onRemove={onRemove}>
      <ExpandableRow
        testID={testID}
        index={index}
        isExpanded={isExpanded}
        aria-expanded={selection ? undefined : isExpanded}
        aria-disabled={selection?.disabled}
        {...chosenProps(selection?.selected)}
        {...rowProps}
        onPress={onToggleExpand}
        buttons={
          <>
            {selection ? (
              <View style={{ pointerEvents: 'none' }}>
                <EntrySelectIndicator testID={`word-select-${index}`} selection={selection} />
              </View>
            ) : (
              knownToggle && <EntryKnownToggleButton toggle={knownToggle} testIDSuffix={index} />
            )}
            <EntryButtons testID={testID} isPlaying={isPlaying} onCopy={copy} onPlay={play} />
          </>
        }
        texts={<EntryTexts entry={entry} locale={locale} wholeTranslation={isExpanded} />}
        senses={<WordListEntrySenses entry={entry} locale={locale} />}
      />
    </RemovableRow>
  );
}
