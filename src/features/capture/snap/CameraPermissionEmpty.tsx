import { useTranslation } from '@/locales/i18n';
import { useSafeAreaInsets } from '@/platform/safeArea/safeArea';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { SecondaryPressable } from '@/ui/buttons/SecondaryPressable';
import { TabGlassHeader } from '@/ui/header/glassHeader';
import { StatusScaffold } from '@/ui/states/StatusScaffold';

import { HeaderIconButton } from '../components/HeaderIconButton';

interface CameraPermissionEmptyProps {
  onOpenSettings: () => void;
  onPickLibrary: () => void;
  /** Phones without a "back" have no other way out. */
  onClose: () => void;
}

/** Stands in the camera's place for somebody who didn't allow it. */
export function CameraPermissionEmpty({
  onOpenSettings,
  onPickLibrary,
  onClose,
}: CameraPermissionEmptyProps) {
  const { t } = useTranslation('cap');
  const insets = useSafeAreaInsets();
  return (
    <StatusScaffold
      testID="cap-camera-phase-no-permission"
      mark={{ icon: 'camera_off' }}
      title={t('camera.permissionTitle')}
      description={t('camera.permissionSubtitle')}
      contentTop={insets.top + 40}
      header={
        <TabGlassHeader
          floating
          right={
            <HeaderIconButton
              testID="cap-camera-close"
              icon="close"
              label={t('camera.cancel')}
              onPress={onClose}
            />
          }
        />
      }
      primaryAction={
        <PrimaryButton tone="primary" testID="cap-camera-open-settings" onPress={onOpenSettings}>
          {t('camera.openSettings')}
        </PrimaryButton>
      }
      secondaryActions={
        <SecondaryPressable testID="cap-camera-permission-library" size="lg" onPress={onPickLibrary}>
          {t('camera.pickFromLibrary')}
        </SecondaryPressable>
      }
    />
  );
}
