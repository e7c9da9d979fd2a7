/** What the tabs show of the photos. Stands from the start, so the rest comes when it is drawn. */
import { useRouter } from 'expo-router';
import { lazy, Suspense } from 'react';
import { View } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { CAP_ML_AVAILABLE } from '@/platform/capMl/available';
import { downloadPart } from '@/platform/downloadPart';
import { SettingsRow } from '@/ui/rows/SettingsRow';

const MyCapPhotosSection = lazy(async () => ({
  default: (await downloadPart(() => import('./MyCapPhotosSection'))).MyCapPhotosSection,
}));

/** Kept free for the card, so that what follows stays in its place. */
const CARD_HEIGHT = 166;

export function CaptureHomeSection() {
  return (
    CAP_ML_AVAILABLE && (
      <Suspense fallback={<View style={{ height: CARD_HEIGHT }} />}>
        <MyCapPhotosSection />
      </Suspense>
    )
  );
}

export function MyPhotosRow() {
  return (
    CAP_ML_AVAILABLE && (
      // Its text comes in a download of its own.
      <Suspense fallback={null}>
        <PhotosRow />
      </Suspense>
    )
  );
}

function PhotosRow() {
  const { t } = useTranslation('cap');
  const router = useRouter();
  return (
    <SettingsRow
      icon="photo_library"
      testID="profile-my-photos"
      title={t('gallery.title')}
      trailing="chevron"
      onPress={() => router.push('/cap/gallery')}
    />
  );
}
