import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import type { StudySettingsFlags } from '@/shell/slots';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { StudySettingsSheet } from './StudySettingsSheet';

/** In the header of study screens. The flags say which settings the screen offers. */
export function StudySettingsButton(flags: StudySettingsFlags) {
  const { t } = useTranslation('study');
  const { surface } = useAppTheme();
  const [isOpen, setOpen] = useState(false);
  const button = useRef<View>(null);
  return (
    <>
      <View ref={button} collapsable={false}>
        <RoundButton
          testID="study-settings-button"
          accessibilityLabel={t('settings.openButtonLabel')}
          hitSlop={8}
          onPress={() => setOpen(true)}
        >
          <VelmarionIcon name="settings" size={20} color={surface.icon} accessibilityLabel="" />
        </RoundButton>
      </View>
      <StudySettingsSheet
        {...flags}
        visible={isOpen}
        onClose={() => setOpen(false)}
        anchor={{ ref: button }}
      />
    </>
  );
}
