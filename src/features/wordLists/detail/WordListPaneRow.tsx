import { useState } from 'react';
import { Pressable, View } from 'react-native';

import type { AppLocale } from '@/locales/localeStore';
import { chosenProps, currentProps } from '@/platform/chosen/chosenProps';
import { PaneRowShell, paneRowBackground } from '@/shell/chrome/PaneRowShell';
import { FOCUS_RING_INSIDE } from '@/ui/rows/rowStyles';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { EntryButtons } from '../entries/EntryButtons';
import { EntryTexts } from '../entries/EntryTexts';
import { type EntrySelection, EntrySelectIndicator } from '../entries/MarkKnownToggle';
import { RemovableRow } from '../entries/RemovableRow';
import { type EntryActionHandlers, useEntryActions } from '../entries/useEntryActions';

interface WordListPaneRowProps extends EntryActionHandlers {
  locale: AppLocale;
  /** From 0. */
  index: number;
  selected: boolean;
  /** The row above is. */
  prevSelected?: boolean;
  onSelect: () => void;
  /** While words are being chosen. */
  selection: EntrySelection | null;
  isPlaying: boolean;
}

/** A word of a list that stands beside the word's detail. */
export function WordListPaneRow({
  locale,
  index,
  selected,
  prevSelected = false,
  onSelect,
  selection,
  isPlaying,
  ...handlers
}: WordListPaneRowProps) {
  const { surface, isDark } = useAppTheme();
  const { entry, onRemove } = handlers;
  const { copy, play, rowProps } = useEntryActions(handlers);
  const [hovered, setHovered] = useState(false);
  const testID = `word-row-${index}`;
  return (
    <RemovableRow index={index} onRemove={onRemove}>
      <PaneRowShell
        testID={`word-pane-row-${index}`}
        index={index}
        selected={selected}
        prevSelected={prevSelected}
      >
        <View
          onPointerEnter={() => setHovered(true)}
          onPointerLeave={() => setHovered(false)}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            paddingRight: 12,
            borderRadius: 16,
            // Transparent else, or it would cover the line above.
            backgroundColor:
              selected || hovered ? paneRowBackground(surface, isDark, { selected, hovered }) : undefined,
          }}
        >
          <Pressable
            testID={testID}
            accessibilityRole="button"
            {...(selection ? chosenProps(selection.selected) : currentProps(selected))}
            aria-disabled={selection?.disabled}
            {...rowProps}
            onPress={onSelect}
            style={{
              flex: 1,
              flexDirection: 'row',
              minWidth: 0,
              paddingLeft: 12,
              paddingVertical: 10,
              borderRadius: 16,
              ...FOCUS_RING_INSIDE,
            }}
          >
            <EntryTexts entry={entry} locale={locale} />
          </Pressable>
          {selection ? (
            <View style={{ pointerEvents: 'none' }}>
              <EntrySelectIndicator testID={`word-select-${index}`} selection={selection} />
            </View>
          ) : (
            (selected || hovered) && (
              <EntryButtons testID={testID} isPlaying={isPlaying} onCopy={copy} onPlay={play} />
            )
          )}
        </View>
      </PaneRowShell>
    </RemovableRow>
  );
}
