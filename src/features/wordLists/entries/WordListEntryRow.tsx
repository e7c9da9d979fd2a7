import { View } from 'react-native';

import type { AppLocale } from '@/locales/localeStore';
import { chosenProps } from '@/platform/chosen/chosenProps';
import { PASS_THROUGH } from '@/platform/passThrough';
import { PaneRowShell } from '@/shell/chrome/PaneRowShell';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { PointerRowPressable } from '@/ui/rows/PointerRowPressable';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { EntryButtons } from './EntryButtons';
import { EntryTexts } from './EntryTexts';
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

const SIDE = 16;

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
  const { surface } = useAppTheme();
  const { entry, onRemove } = handlers;
  const { copy, play, rowProps } = useEntryActions(handlers);
  const testID = `word-row-${index}`;
  return (
    <RemovableRow index={index} onRemove={onRemove}>
      <PaneRowShell index={index} inset={0}>
        <PointerRowPressable
          testID={testID}
          accessibilityRole="button"
          aria-expanded={selection ? undefined : isExpanded}
          aria-disabled={selection?.disabled}
          {...chosenProps(selection?.selected)}
          {...rowProps}
          onPress={onToggleExpand}
          siblingActions={{
            right: SIDE,
            node: (
              <View style={[PASS_THROUGH, { flexDirection: 'row', alignItems: 'center', gap: 8 }]}>
                {selection ? (
                  <View style={{ pointerEvents: 'none' }}>
                    <EntrySelectIndicator testID={`word-select-${index}`} selection={selection} />
                  </View>
                ) : (
                  knownToggle && <EntryKnownToggleButton toggle={knownToggle} testIDSuffix={index} />
                )}
                <EntryButtons testID={testID} isPlaying={isPlaying} onCopy={copy} onPlay={play} />
                <View
                  style={{
                    pointerEvents: 'none',
                    transform: [{ rotate: isExpanded ? '180deg' : '0deg' }],
                  }}
                >
                  <VelmarionIcon
                    name="expand_more"
                    size={20}
                    color={surface.mutedText}
                    accessibilityLabel=""
                  />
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
          <EntryTexts entry={entry} locale={locale} wholeTranslation={isExpanded} />
        </PointerRowPressable>
        {isExpanded && (
          <View testID={`${testID}-senses`} style={{ paddingHorizontal: SIDE, paddingBottom: 16 }}>
            <WordListEntrySenses entry={entry} locale={locale} />
          </View>
        )}
      </PaneRowShell>
    </RemovableRow>
  );
}
