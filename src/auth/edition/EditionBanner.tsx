import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { useLocaleStore } from '@/locales/localeStore';
import { getAppRegion, type AppRegion } from '@/platform/appRegion';
import { openUrl } from '@/platform/openUrl/openUrl';
import { BareButton } from '@/ui/buttons/BareButton';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import {
  editionPageUrl,
  getDeviceTimeZone,
  isBannerDismissed,
  isEditionMismatch,
  otherEditionRegion,
  useEditionBannerStore,
} from './edition';

interface EditionBannerProps {
  region?: AppRegion;
  variant?: 'card' | 'strip';
}

/** Tells a user whose time zone is the other edition's that this one has accounts of its own. */
export function EditionBanner({ region = getAppRegion(), variant = 'card' }: EditionBannerProps) {
  const hydrated = useEditionBannerStore((state) => state.hydrated);
  const dismissedAt = useEditionBannerStore((state) => state.dismissedAt);
  if (!hydrated || isBannerDismissed(dismissedAt)) return null;
  if (!isEditionMismatch(region, getDeviceTimeZone())) return null;
  return variant === 'strip' ? <StripBanner region={region} /> : <CardBanner region={region} />;
}

function useBannerTexts(region: AppRegion) {
  const { t } = useTranslation('common');
  const language = useLocaleStore((state) => state.locale);
  return {
    lead: t('edition.app.youAreOn', { edition: t(`edition.name.${region}`) }),
    otherApp: otherEditionRegion(region) === 'cn' ? t('edition.app.cnBeta') : t('edition.app.globalApp'),
    notShared: t('edition.notShared'),
    /** Chinese sentences follow each other without a space. */
    gap: language === 'zh' ? '' : ' ',
  };
}

function useDownloadLink(region: AppRegion) {
  const language = useLocaleStore((state) => state.locale);
  const [failed, setFailed] = useState(false);
  const open = () => {
    setFailed(false);
    openUrl(editionPageUrl(otherEditionRegion(region), language, '/download')).catch(() => setFailed(true));
  };
  return { failed, open };
}

function StripBanner({ region }: { region: AppRegion }) {
  const { surface } = useAppTheme();
  const { lead, otherApp, notShared, gap } = useBannerTexts(region);
  const download = useDownloadLink(region);
  return (
    <View
      testID="edition-banner"
      accessibilityRole="summary"
      style={[styles.strip, { backgroundColor: surface.muted }]}
    >
      <VelmarionIcon name="public" size={16} color={surface.mutedText} accessibilityLabel="" />
      <View style={styles.fill}>
        <Text style={[styles.small, { color: surface.mutedText }]}>
          <Text style={{ fontWeight: '700', color: surface.text }}>{lead}</Text>
          {`${gap}${otherApp}${gap}${notShared}`}
        </Text>
        {download.failed && <OpeningFailed />}
      </View>
      <DownloadPill onPress={download.open} />
      <DismissButton />
    </View>
  );
}

function CardBanner({ region }: { region: AppRegion }) {
  const { surface } = useAppTheme();
  const { lead, otherApp, notShared, gap } = useBannerTexts(region);
  const download = useDownloadLink(region);
  return (
    <View
      testID="edition-banner"
      accessibilityRole="summary"
      style={[styles.card, { backgroundColor: surface.muted }]}
    >
      <View style={styles.cardRow}>
        <View style={styles.globe}>
          <VelmarionIcon name="public" size={16} color={surface.mutedText} accessibilityLabel="" />
        </View>
        <View style={[styles.fill, { gap: 4 }]}>
          <Text style={{ fontSize: 14, lineHeight: 20, fontWeight: '700', color: surface.text }}>{lead}</Text>
          <Text style={[styles.small, { color: surface.mutedText }]}>{`${otherApp}${gap}${notShared}`}</Text>
        </View>
      </View>
      <View style={styles.indented}>
        <DownloadPill onPress={download.open} />
      </View>
      {download.failed && (
        <View style={styles.indented}>
          <OpeningFailed />
        </View>
      )}
      <View style={styles.corner}>
        <DismissButton />
      </View>
    </View>
  );
}

function OpeningFailed() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return <Text style={[styles.small, { color: surface.destructive }]}>{t('networkError')}</Text>;
}

function DownloadPill({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <BareButton
      testID="edition-banner-download"
      accessibilityRole="link"
      hitSlop={6}
      onPress={onPress}
      style={[styles.pill, { backgroundColor: surface.cardBackground }]}
    >
      <Text style={{ fontSize: 13, lineHeight: 18, fontWeight: '600', color: surface.text }}>
        {t('edition.app.goToDownload')}
      </Text>
      <VelmarionIcon name="open_in_new" size={14} color={surface.text} accessibilityLabel="" />
    </BareButton>
  );
}

function DismissButton() {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  const dismiss = useEditionBannerStore((state) => state.dismiss);
  return (
    <BareButton
      testID="edition-banner-dismiss"
      accessibilityLabel={t('close')}
      onPress={dismiss}
      style={styles.dismiss}
    >
      <VelmarionIcon name="close" size={16} color={surface.mutedText} accessibilityLabel="" />
    </BareButton>
  );
}

/** Names the edition in use at the foot of every sign-in screen. */
export function EditionBadge({ region = getAppRegion() }: { region?: AppRegion }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View testID="edition-badge" style={[styles.badge, { backgroundColor: surface.muted }]}>
      <VelmarionIcon name="public" size={13} color={surface.mutedText} accessibilityLabel="" />
      <Text style={{ fontSize: 12, lineHeight: 16, color: surface.mutedText }}>
        {t(`edition.name.${region}`)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  small: { fontSize: 13, lineHeight: 19 },
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 16,
    paddingVertical: 8,
    paddingLeft: 16,
    paddingRight: 4,
  },
  card: { borderRadius: 16, padding: 14, marginBottom: 16, gap: 10 },
  // The dismiss button stands in the corner on the right.
  cardRow: { flexDirection: 'row', gap: 8, paddingRight: 32 },
  globe: { paddingTop: 2 },
  indented: { marginLeft: 24, flexDirection: 'row' },
  corner: { position: 'absolute', top: 0, right: 0 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 32,
    paddingHorizontal: 12,
    borderRadius: 999,
  },
  dismiss: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 6,
    marginTop: 20,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 999,
  },
});
