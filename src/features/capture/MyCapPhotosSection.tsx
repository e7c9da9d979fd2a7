import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { CAP_ML_AVAILABLE } from '@/platform/capMl/available';
import { useLatest } from '@/platform/latest';
import { PASS_THROUGH } from '@/platform/passThrough';
import { BareButton } from '@/ui/buttons/BareButton';
import { PageButton } from '@/ui/buttons/PageButton';
import { TextLink } from '@/ui/buttons/TextLink';
import { VelmarionIcon } from '@/ui/icons/VelmarionIcon';
import { appCardStyle } from '@/ui/surfaces/appCardStyle';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import { fetchCapEntries } from './api';
import { CapSnapModal } from './CapSnapModal';
import { CapStampFrame } from './snap/CapStampFrame';
import type { CapEntry } from './types';

const LOADED = 10;
const SHOWN = 2;
const STAMP_WIDTH = 60;

interface MyCapPhotosSectionProps {
  style?: StyleProp<ViewStyle>;
}

/** The latest photographed words on the home tab, and the way to the camera. */
export function MyCapPhotosSection({ style }: MyCapPhotosSectionProps) {
  return CAP_ML_AVAILABLE ? <MyCapPhotosCard style={style} /> : null;
}

interface Latest {
  entries: CapEntry[];
  /** Nothing is known yet. */
  loading: boolean;
  failed: boolean;
}

/** Each time the screen comes into sight. */
function useLatestEntries() {
  const [shown, setShown] = useState<Latest>({ entries: [], loading: true, failed: false });
  const latest = useLatest();
  const load = useCallback(() => {
    const signal = latest.begin();
    const keep = (entries: CapEntry[] | null) => {
      if (signal.aborted) return; // a newer load has begun
      setShown((before) => ({
        entries: entries ?? before.entries,
        loading: false,
        failed: entries === null,
      }));
    };
    fetchCapEntries(LOADED).then(
      ({ success, entries }) => keep(success ? entries : null),
      () => keep(null),
    );
  }, [latest]);
  useFocusEffect(load);
  return { ...shown, load };
}

export function MyCapPhotosCard({ style }: MyCapPhotosSectionProps) {
  const { t } = useTranslation('cap');
  const { surface, isDark } = useAppTheme();
  const router = useRouter();
  const { load, ...latest } = useLatestEntries();
  const [isCapturing, setIsCapturing] = useState(false);
  const openGallery = () => router.push('/cap/gallery');
  return (
    <View
      testID="cap-dashboard-card"
      style={[appCardStyle(surface, isDark), { gap: 12, padding: 16 }, style]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <Text
          accessibilityRole="header"
          aria-level={2}
          numberOfLines={1}
          style={{ flex: 1, fontSize: 17, fontWeight: '600', color: surface.text }}
        >
          {t('dashboard.myCaps.title')}
        </Text>
        <TextLink testID="cap-dashboard-see-all" onPress={openGallery}>
          {t('dashboard.myCaps.seeAll')}
        </TextLink>
      </View>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <View style={{ flex: 1, minHeight: 96, justifyContent: 'center' }}>
          {/* Beside what it shows, which has a button of its own. */}
          <PageButton
            testID="cap-dashboard-open-gallery"
            accessibilityLabel={t('dashboard.myCaps.title')}
            onPress={openGallery}
            style={StyleSheet.absoluteFill}
          />
          <View style={PASS_THROUGH}>
            <Preview {...latest} onRetry={load} />
          </View>
        </View>
        <BareButton
          testID="dashboard-camera-btn"
          accessibilityLabel={t('dashboard.snap')}
          onPress={() => setIsCapturing(true)}
          style={({ pressed }) => ({
            width: 88,
            minHeight: 96,
            alignItems: 'center',
            justifyContent: 'center',
            gap: 8,
            padding: 8,
            borderRadius: 20,
            backgroundColor: surface.text,
            opacity: pressed ? 0.88 : 1,
          })}
        >
          <VelmarionIcon name="photo_camera" size={26} color={surface.appBackground} accessibilityLabel="" />
          <Text
            style={{ fontSize: 12, fontWeight: '600', textAlign: 'center', color: surface.appBackground }}
          >
            {t('dashboard.snap')}
          </Text>
        </BareButton>
      </View>
      <CapSnapModal
        visible={isCapturing}
        initialMode="lens"
        onClose={() => {
          setIsCapturing(false);
          load();
        }}
      />
    </View>
  );
}

function Preview({ entries, loading, failed, onRetry }: Latest & { onRetry: () => void }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  if (loading) return null;
  if (entries.length === 0 && !failed) {
    return (
      <Text
        testID="cap-dashboard-empty"
        numberOfLines={2}
        style={{ fontSize: 15, color: surface.mutedText, pointerEvents: 'none' }}
      >
        {t('dashboard.empty.title')}
      </Text>
    );
  }
  return (
    <View style={[PASS_THROUGH, { gap: 8 }]}>
      {failed && <LoadError onRetry={onRetry} />}
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, pointerEvents: 'none' }}>
        {entries.slice(0, SHOWN).map(({ id, imageUrl, aspect }) => (
          <CapStampFrame
            key={id}
            testID={`cap-dashboard-stamp-${id}`}
            imageUri={imageUrl}
            width={STAMP_WIDTH}
            aspect={aspect ?? undefined}
          />
        ))}
      </View>
    </View>
  );
}

function LoadError({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation('common');
  const { surface } = useAppTheme();
  return (
    <View style={[PASS_THROUGH, { gap: 4 }]}>
      <Text style={{ fontSize: 14, color: surface.mutedText }}>{t('error')}</Text>
      <TextLink size="xs" onPress={onRetry}>
        {t('retry')}
      </TextLink>
    </View>
  );
}
