import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { M3SegmentedControl } from '@/ui/controls/M3SegmentedControl';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { DrillFillMode } from './types';

/** For the header: opens the sheet. */
export function FillModeButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('basics');
  const { surface } = useAppTheme();
  return (
    <RoundButton
      testID="basics-fill-settings-button"
      accessibilityLabel={t('drill.settingsMode')}
      hitSlop={8}
      onPress={onPress}
    >
      <VelmarionIcon name="settings" size={20} color={surface.icon} accessibilityLabel="" />
    </RoundButton>
  );
}

interface FillModeSheetProps {
  visible: boolean;
  value: DrillFillMode;
  onClose: () => void;
  onChange: (mode: DrillFillMode) => void;
}

/** What is to be filled in. */
export function FillModeSheet({ visible, value, onClose, onChange }: FillModeSheetProps) {
  const { t } = useTranslation('basics');
  const labels = {
    consonant: t('drill.modeConsonant'),
    vowel: t('drill.modeVowel'),
    mixed: t('drill.modeMixed'),
  };
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onClose}
      title={t('drill.settingsMode')}
      testID="basics-fill-settings-sheet"
    >
      <View style={{ paddingVertical: 8 }}>
        <M3SegmentedControl
          sizing="content"
          value={value}
          options={(['consonant', 'vowel', 'mixed'] as const).map((mode) => ({
            value: mode,
            label: labels[mode],
            testID: `basics-fill-mode-${mode}`,
          }))}
          onChange={(mode) => {
            onClose();
            onChange(mode);
          }}
        />
      </View>
    </SheetShell>
  );
}
