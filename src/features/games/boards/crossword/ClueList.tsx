import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { currentProps } from '@/platform/chosen/chosenProps';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CrosswordSession } from '../../engines/crossword/session';
import { useClueLabel } from './useClueLabel';

interface ClueListProps {
  state: CrosswordSession;
  /** By its place among the dealt words. */
  onSelect: (entry: number) => void;
}

/** Every clue of the board: those across, and beside them those down. */
export function ClueList({ state, onSelect }: ClueListProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <View testID="crossword-clue-list" style={{ flexDirection: 'row', gap: 8 }}>
      {(['across', 'down'] as const).map((direction) => (
        <View key={direction} style={{ flex: 1, minWidth: 0 }}>
          <Text
            accessibilityRole="header"
            aria-level={2}
            style={{ paddingHorizontal: 8, fontSize: 13, fontWeight: '600', color: surface.mutedText }}
          >
            {t(`crossword.${direction}`)}
          </Text>
          {state.order
            .filter((index) => state.puzzle.entries[index].direction === direction)
            .map((index) => (
              <Clue key={index} state={state} index={index} onPress={() => onSelect(index)} />
            ))}
        </View>
      ))}
    </View>
  );
}

interface ClueProps {
  state: CrosswordSession;
  index: number;
  onPress: () => void;
}

function Clue({ state, index, onPress }: ClueProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const entry = state.puzzle.entries[index];
  const { number, translation } = entry;
  const isSolved = state.solved[index];
  const isSelected = index === state.selected.entry;
  const name = `${useClueLabel()(entry)} ${translation}`;
  const testID = `crossword-clue-item-${index}`;
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={isSolved ? `${name} · ${t('native.crossword.solved')}` : name}
      {...currentProps(isSelected)}
      onPress={onPress}
      style={{
        minHeight: 44,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingHorizontal: 8,
        paddingVertical: 6,
        borderRadius: 8,
        backgroundColor: isSelected ? surface.pressedBackground : undefined,
      }}
    >
      <Text
        style={{
          width: 18,
          fontSize: 15,
          fontWeight: '600',
          fontVariant: ['tabular-nums'],
          color: surface.mutedText,
        }}
      >
        {number}
      </Text>
      <Text
        style={{
          flex: 1,
          minWidth: 0,
          fontSize: 15,
          ...(isSolved
            ? { color: surface.mutedText, textDecorationLine: 'line-through' }
            : { color: surface.text }),
        }}
      >
        {translation}
      </Text>
      {isSolved && (
        <VelmarionIcon
          testID={`${testID}-solved`}
          name="check"
          size={16}
          color={surface.mutedText}
          accessibilityLabel=""
        />
      )}
    </BareButton>
  );
}
