import { useTranslation } from '@/locales/i18n';

import type { LensMemory } from '../lens/lensMemory';
import { LensReader, PhotoBanner } from '../lens/LensReader';
import type { LensImage } from './lensImage';
import { useScanSaving } from './useScanSaving';

interface LensScanProps {
  image: LensImage;
  memory: LensMemory;
  onClose: () => void;
  onPickAnother: () => void;
}

/** A fresh photo of text. */
export function LensScan({ image, memory, onClose, onPickAnother }: LensScanProps) {
  const { t } = useTranslation('common');
  const saving = useScanSaving(image);
  return (
    <LensReader
      uri={image.uri}
      imageWidth={image.width}
      imageHeight={image.height}
      matchCameraPreview={image.matchCameraPreview}
      onReady={saving.keepPayload}
      onSave={saving.save}
      saveState={saving.state}
      memory={memory}
      onClose={onClose}
      onPickAnother={onPickAnother}
      briefsErrorTestID="lens-word-briefs-error"
      banner={
        saving.error && (
          <PhotoBanner
            testID="lens-history-save-error"
            retryTestID="lens-history-save-retry"
            message={saving.error.message}
            retryLabel={t('retry')}
            onRetry={saving.error.retryable ? saving.save : undefined}
          />
        )
      }
    />
  );
}
