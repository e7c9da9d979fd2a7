import { Suspense } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { openUrl } from '@/platform/openUrl/openUrl';
import { readSettings } from '@/platform/settings/settings';
import { getSupportEmail } from '@/platform/supportEmail';
import { trackCustomEvent } from '@/services/telemetry';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SheetSection } from '@/ui/rows/SheetSection';
import { SheetShell } from '@/ui/sheet/SheetShell';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';
import { ToastAnchorView } from '@/ui/toast/toastAnchors';
import { useCopyWithToast } from '@/ui/toast/useCopyWithToast';

interface ContactAuthorSheetProps {
  visible: boolean;
  onRequestClose: () => void;
  /** Replaces the standard note. */
  note?: string;
  /** Where it was opened from, for analytics. */
  source: string;
  trigger?: string;
}

/** The ways to reach the makers. */
export function ContactAuthorSheet(props: ContactAuthorSheetProps) {
  return (
    // Its texts may still be on their way; the screen below it stays.
    <Suspense>
      <ContactSheet {...props} />
    </Suspense>
  );
}

function ContactSheet({ visible, onRequestClose, note, source, trigger }: ContactAuthorSheetProps) {
  const { t } = useTranslation('settings');
  return (
    <SheetShell
      visible={visible}
      onRequestClose={onRequestClose}
      title={t('contactAuthor')}
      testID="contact-author-sheet"
    >
      <Note>{note ?? t('contact.note')}</Note>
      <ToastAnchorView>
        <Channels report={(action, success) => reportContact({ source, trigger, action, success })} />
      </ToastAnchorView>
    </SheetShell>
  );
}

interface ContactReport {
  source: string;
  trigger?: string;
  action: string;
  success: boolean;
}

function reportContact({ trigger, ...report }: ContactReport): void {
  trackCustomEvent('contact_author_action', trigger === undefined ? report : { ...report, trigger });
}

function Note({ children }: { children: string }) {
  const { surface } = useAppTheme();
  return (
    <View
      style={{
        flexDirection: 'row',
        gap: 10,
        marginTop: 8,
        marginBottom: 8,
        padding: 12,
        borderRadius: 16,
        backgroundColor: surface.muted,
      }}
    >
      <VelmarionIcon name="info" size={18} color={surface.mutedText} accessibilityLabel="" />
      <Text style={{ flex: 1, fontSize: 13, lineHeight: 19, color: surface.mutedText }}>{children}</Text>
    </View>
  );
}

function Channels({ report }: { report: (action: string, success: boolean) => void }) {
  const { t } = useTranslation('settings');
  const copyWithToast = useCopyWithToast();
  const {
    contactWechatId: wechatId = 'velmarion',
    contactXiaohongshuUrl: xiaohongshuUrl = 'https://xiaohongshu.example/velmarion',
  } = readSettings();
  const email = getSupportEmail();

  const copy = async (value: string, action: string) => {
    const copied = await copyWithToast(value, {
      success: t('contact.copied', { value }),
      failure: t('contact.copyFailed', { value }),
    });
    report(action, copied);
  };
  const openXiaohongshu = () =>
    openUrl(xiaohongshuUrl).then(
      () => report('open_xiaohongshu', true),
      () => report('open_xiaohongshu', false),
    );

  return (
    <View style={{ marginHorizontal: -16 }}>
      <SheetSection testID="contact-author-card">
        <SettingsRow
          icon="chat"
          testID="contact-wechat"
          title={t('contact.wechat')}
          subtitle={wechatId}
          trailing="value"
          value={t('contact.copy')}
          onPress={() => void copy(wechatId, 'copy_wechat')}
        />
        <SettingsRow
          icon="auto_stories"
          testID="contact-xiaohongshu"
          title={t('contact.xiaohongshu')}
          subtitle={xiaohongshuUrl.replace(/^https?:\/\//, '')}
          trailing="value"
          value={t('contact.open')}
          onPress={() => void openXiaohongshu()}
        />
        <SettingsRow
          icon="email"
          testID="contact-email"
          title={t('contact.email')}
          subtitle={email}
          trailing="value"
          value={t('contact.copy')}
          onPress={() => void copy(email, 'copy_email')}
        />
      </SheetSection>
    </View>
  );
}
