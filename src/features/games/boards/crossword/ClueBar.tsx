import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useAnnouncedChange } from '@/platform/announce/useAnnouncedChange';
import { BareButton } from '@/ui/buttons/BareButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { IpaText } from '@/ui/thai/IpaText';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CrosswordAction } from '../../engines/crossword/engine';
import { cellKeysOf } from '../../engines/crossword/grid';
import type { CrosswordSession } from '../../engines/crossword/session';
import { clueSense } from '../spelling/clueSense';
import { useMeasuredHeight } from '../spelling/useMeasuredHeight';
import { useClueLabel } from './useClueLabel';

interface ClueBarProps {
  state: CrosswordSession;
  dispatch: (action: CrosswordAction) => void;
}

/** What the word under the cursor means, and the ways to its neighbours. */
export function ClueBar({ state, dispatch }: ClueBarProps) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  const { entry: index } = state.selected;
  const entry = state.puzzle.entries[index];
  const label = useClueLabel()(entry);
  // Stays as high as it once was: else the grid would change its size from clue to clue.
  const { height, onLayout } = useMeasuredHeight();
  const details = `${clueSense(entry)}${t('native.crossword.cells', { n: entry.answer.length })}`;
  const ipa = state.assistsByEntry[index].includes('ipa') ? entry.ipa : undefined;
  useAnnouncedChange([`${label} ${entry.translation}`, details, ipa].filter(Boolean).join(', '));
  // As far as it is filled.
  useAnnouncedChange(
    cellKeysOf(entry)
      .map((key) => state.fills[key] ?? '')
      .join(''),
  );
  const step = (way: 1 | -1) => dispatch({ type: 'stepEntry', step: way, atMs: 0 });
  return (
    <View
      testID="crossword-clue"
      onLayout={onLayout}
      style={{
        minHeight: Math.max(56, height ?? 0),
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
        paddingHorizontal: 8,
        paddingVertical: 6,
        borderRadius: 12,
        backgroundColor: surface.muted,
      }}
    >
      <StepButton isBack onPress={() => step(-1)} />
      <BareButton
        testID="crossword-clue-toggle"
        accessibilityLabel={`${label} ${entry.translation}`}
        accessibilityHint={t('native.crossword.toggleDirection')}
        onPress={() => dispatch({ type: 'toggleDirection', atMs: 0 })}
        style={{ flex: 1, minWidth: 0, borderRadius: 8 }}
      >
        <Text
          testID="crossword-clue-label"
          style={{ fontSize: 13, fontWeight: '600', fontVariant: ['tabular-nums'], color: surface.mutedText }}
        >
          {label}
        </Text>
        <Text style={{ fontSize: 18, fontWeight: '600', color: surface.text }}>
          {`${entry.translation} `}
          <Text style={{ fontSize: 13, fontWeight: '400', color: surface.mutedText }}>{details}</Text>
        </Text>
        {!!ipa && (
          <IpaText testID="crossword-clue-ipa" fontSize={14} color={surface.mutedText} textAlign="left">
            {ipa}
          </IpaText>
        )}
      </BareButton>
      <StepButton onPress={() => step(1)} />
    </View>
  );
}

function StepButton({ isBack = false, onPress }: { isBack?: boolean; onPress: () => void }) {
  const { t } = useTranslation('games');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID={isBack ? 'crossword-clue-prev' : 'crossword-clue-next'}
      accessibilityLabel={t(isBack ? 'crossword.prevClue' : 'crossword.nextClue')}
      size={36}
      hitSlop={8}
      onPress={onPress}
    >
      <VelmarionIcon
        name={isBack ? 'chevron_left' : 'chevron_right'}
        size={20}
        color={surface.text}
        accessibilityLabel=""
      />
    </RoundButton>
  );
}
