import { useState } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { openUrl } from '@/platform/openUrl/openUrl';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogScroll, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

type UpdateVariant = 'soft' | 'force';

interface UpdateModalProps {
  variant: UpdateVariant;
  /** "" when it isn't known. */
  storeUrl: string;
  /** Lines in the user's language. */
  changelog?: string[];
  onDismiss: () => void;
  configError?: boolean;
  retrying?: boolean;
  onRetry?: () => void;
}

/** Offers an update, or insists on it. */
export function UpdateModal({
  variant,
  storeUrl,
  changelog,
  onDismiss,
  configError = false,
  retrying = false,
  onRetry,
}: UpdateModalProps) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const [openFailed, setOpenFailed] = useState(false);
  const isForced = variant === 'force';
  const tone = isForced ? 'destructive' : 'primary';

  const openStore = () => {
    setOpenFailed(false);
    openUrl(storeUrl).catch((error: unknown) => {
      console.warn('[UpdateModal] Failed to open the store page:', error);
      setOpenFailed(true);
    });
  };

  return (
    <DialogShell
      visible
      testID="update-dialog"
      dismissOnBackdrop={!isForced}
      onRequestClose={() => {
        if (!isForced) onDismiss();
      }}
      footer={
        <>
          {storeUrl ? (
            <PrimaryButton
              tone={tone}
              testID="update-now"
              icon={openFailed ? 'refresh' : 'open_in_new'}
              onPress={openStore}
            >
              {openFailed ? t('retry') : t('update.updateNow')}
            </PrimaryButton>
          ) : (
            <PrimaryButton
              tone={tone}
              testID="update-config-retry"
              icon="refresh"
              loading={retrying}
              disabled={!onRetry}
              onPress={onRetry}
            >
              {retrying ? t('loading') : t('retry')}
            </PrimaryButton>
          )}
          {!isForced && (
            <DialogSecondaryButton testID="update-later" onPress={onDismiss}>
              {t('update.later')}
            </DialogSecondaryButton>
          )}
        </>
      }
    >
      <DialogScroll>
        <DialogHeader
          icon="system_update"
          tone={isForced ? 'danger' : 'neutral'}
          title={isForced ? t('update.forceTitle') : t('update.softTitle')}
          description={isForced ? t('update.forceBody') : t('update.softBody')}
        />
        {!!changelog?.length && <WhatsNew lines={changelog} variant={variant} />}
      </DialogScroll>
      {((configError && !storeUrl) || openFailed) && (
        <Text
          accessibilityRole="alert"
          style={{ marginTop: 16, fontSize: 14, lineHeight: 20, color: surface.dangerText }}
        >
          {t('networkError')}
        </Text>
      )}
    </DialogShell>
  );
}

function WhatsNew({ lines, variant }: { lines: string[]; variant: UpdateVariant }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View style={{ marginTop: 20, gap: 10 }}>
      <Text
        accessibilityRole="header"
        aria-level={2}
        style={{ fontSize: 14, fontWeight: '600', color: surface.text }}
      >
        {t('update.whatsNew')}
      </Text>
      {lines.map((line, index) => (
        <View key={index} style={{ flexDirection: 'row', gap: 10 }}>
          <View style={{ paddingTop: 2 }}>
            <VelmarionIcon
              name="check_circle"
              size={16}
              color={variant === 'force' ? surface.dangerText : surface.text}
              accessibilityLabel=""
            />
          </View>
          <Text style={{ flex: 1, fontSize: 14, lineHeight: 20, color: surface.mutedText }}>{line}</Text>
        </View>
      ))}
    </View>
  );
}
