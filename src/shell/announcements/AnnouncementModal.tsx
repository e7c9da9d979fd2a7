import { ScrollView, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { IconButton } from '@/ui/buttons/IconButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { DialogHeader, DialogSecondaryButton, DialogShell } from '@/ui/dialog/DialogShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { Announcement } from './announcement';
import { followAnnouncementCta } from './announcementCta';
import { SimpleMarkdown } from './SimpleMarkdown';

interface AnnouncementModalProps {
  announcement: Announcement;
  isOpen: boolean;
  /** The user has seen it. */
  onClose: () => void;
  /** The user went past it. */
  onDismiss: () => void;
}

/** A type without a text of its own shows as it is. */
export function getAnnouncementHeaderTitleKey(type: string): string {
  if (type === 'release' || type === 'marketing') return 'headerTitle';
  return type === 'system' ? 'headerTitleSystem' : type;
}

export function AnnouncementModal({ announcement, isOpen, onClose, onDismiss }: AnnouncementModalProps) {
  const { t } = useTranslation('announcement');
  const { title, content, cta } = announcement;
  const footer = cta ? (
    <>
      <PrimaryButton
        tone="primary"
        testID="announcement-cta"
        onPress={() => {
          onClose();
          followAnnouncementCta(cta.href);
        }}
      >
        {cta.text}
      </PrimaryButton>
      <DialogSecondaryButton testID="announcement-later" onPress={onClose}>
        {t('later')}
      </DialogSecondaryButton>
    </>
  ) : (
    <PrimaryButton tone="primary" testID="announcement-got-it" onPress={onClose}>
      {t('gotIt')}
    </PrimaryButton>
  );
  return (
    <DialogShell visible={isOpen} testID="announcement-dialog" onRequestClose={onDismiss} footer={footer}>
      <View style={{ flexShrink: 0, marginBottom: 12 }}>
        <DialogHeader icon="notifications" title={title} titleTestID="announcement-title" />
        <HeaderEnd type={announcement.type} onClose={onClose} />
      </View>
      <ScrollView showsVerticalScrollIndicator={false} style={{ flexGrow: 0, flexShrink: 1 }}>
        <SimpleMarkdown>{content}</SimpleMarkdown>
      </ScrollView>
    </DialogShell>
  );
}

/** Stands on the row of the header's icon, beside it. */
function HeaderEnd({ type, onClose }: { type: string; onClose: () => void }) {
  const { t } = useTranslation('announcement');
  const { surface } = useAppTheme();
  // The makers may think of new types, so the key can't be checked here.
  const translate = t as unknown as (key: string) => string;
  return (
    <View
      style={{
        position: 'absolute',
        top: 0,
        left: 60,
        right: -10,
        height: 48,
        flexDirection: 'row',
        alignItems: 'center',
        gap: 4,
      }}
    >
      <Text numberOfLines={1} style={{ flex: 1, fontSize: 14, color: surface.mutedText }}>
        {translate(getAnnouncementHeaderTitleKey(type))}
      </Text>
      <IconButton icon="close" accessibilityLabel={t('close')} onPress={onClose} />
    </View>
  );
}
