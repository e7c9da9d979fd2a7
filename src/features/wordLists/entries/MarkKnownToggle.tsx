import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

const SIZE = 32;

export function MarkedCheck() {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        width: 22,
        height: 22,
        borderRadius: 11,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: surface.primary,
      }}
    >
      <VelmarionIcon name="check" size={14} color={surface.primaryForeground} accessibilityLabel="" />
    </View>
  );
}

interface MarkKnownToggleProps {
  /** The learner has marked the word as mastered. */
  manual: boolean;
  /** A change of this word is under way. */
  busy?: boolean;
  onToggle: () => void;
  testID?: string;
  label: string;
}

export function MarkKnownToggle({ manual, busy = false, onToggle, testID, label }: MarkKnownToggleProps) {
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID={testID}
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={busy}
      hitSlop={6}
      onPress={onToggle}
      style={{
        width: SIZE,
        height: SIZE,
        borderRadius: SIZE / 2,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: busy ? 0.5 : 1,
      }}
    >
      {manual ? (
        <MarkedCheck />
      ) : (
        <VelmarionIcon name="check_circle" size={20} color={surface.icon} accessibilityLabel="" />
      )}
    </BareButton>
  );
}

export type KnownToggle = Required<Pick<MarkKnownToggleProps, 'manual' | 'busy' | 'onToggle'>>;

interface EntryKnownToggleButtonProps {
  toggle: KnownToggle;
  testIDSuffix: string | number;
}

export function EntryKnownToggleButton({ toggle, testIDSuffix }: EntryKnownToggleButtonProps) {
  const { t } = useTranslation('settings');
  return (
    <MarkKnownToggle
      {...toggle}
      testID={`${toggle.manual ? 'word-unsuspend-' : 'word-mark-known-'}${testIDSuffix}`}
      label={t(toggle.manual ? 'learnedWords.unsuspend' : 'learnedWords.markKnown')}
    />
  );
}

export interface EntrySelection {
  selected: boolean;
  /** The word can't be chosen: it is marked already. */
  disabled: boolean;
}

export function EntrySelectIndicator({
  selection: { selected, disabled },
  testID,
}: {
  selection: EntrySelection;
  testID?: string;
}) {
  const { surface } = useAppTheme();
  return (
    <View
      testID={testID}
      accessible
      accessibilityState={{ selected, disabled }}
      style={{
        width: SIZE,
        height: SIZE,
        alignItems: 'center',
        justifyContent: 'center',
        opacity: disabled ? 0.4 : 1,
      }}
    >
      {selected || disabled ? (
        <MarkedCheck />
      ) : (
        <VelmarionIcon name="circle" size={22} color={surface.mutedText} accessibilityLabel="" />
      )}
    </View>
  );
}
