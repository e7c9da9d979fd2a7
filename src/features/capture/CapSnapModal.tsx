import { lazy, Suspense, useEffect, useState } from 'react';
import { ActivityIndicator, Pressable } from 'react-native';

import { useTranslation } from '@/locales/i18n';
import { downloadPart } from '@/platform/downloadPart';
import { ModalWindow } from '@/platform/modalWindow/ModalWindow';
import { ArrivingSheet } from '@/ui/sheet/ArrivingSheet';
import { useAfterClosing } from '@/ui/surfaces/useAfterClosing';
import { CAMERA_COLORS } from '@/ui/theme/palette';
import { useAppTheme } from '@/ui/theme/useAppTheme';

import type { CaptureResult } from './modal/CaptureSession';
import type { CaptureMode } from './snap/LiveCamera';

const DISMISSED_AFTER_MS = 300;
const SLOW_MS = 300;

const CaptureSession = lazy(async () => ({
  default: (await downloadPart(() => import('./modal/CaptureSession'))).CaptureSession,
}));

interface CapSnapModalProps {
  visible: boolean;
  /** Its owner hides it here. */
  onClose: (result?: CaptureResult) => void;
  initialMode?: CaptureMode;
  /** Once it has gone, for what opens another window. */
  onDismissed?: () => void;
}

/** Opens the camera over the whole app. Its code comes when it is first opened. */
export function CapSnapModal({ visible, onClose, initialMode = 'snap', onDismissed }: CapSnapModalProps) {
  useAfterClosing(visible, DISMISSED_AFTER_MS, onDismissed);
  return (
    visible && (
      <Suspense fallback={<Opening onCancel={() => onClose()} />}>
        <CaptureSession initialMode={initialMode} onClose={onClose} />
      </Suspense>
    )
  );
}

/** On a slow line, shows that the press was heard, and lets it be taken back. */
function Opening({ onCancel }: { onCancel: () => void }) {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), SLOW_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <>
      <ArrivingSheet onLeft={onCancel} />
      {isSlow && <SlowOpening onCancel={onCancel} />}
    </>
  );
}

function SlowOpening({ onCancel }: { onCancel: () => void }) {
  const { t } = useTranslation('cap');
  const { surface } = useAppTheme();
  return (
    <ModalWindow onRequestClose={onCancel}>
      <Pressable
        testID="cap-opening"
        accessibilityRole="button"
        accessibilityLabel={t('camera.cancel')}
        onPress={onCancel}
        style={{
          flex: 1,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: surface.overlayBackground,
        }}
      >
        <ActivityIndicator aria-hidden size="large" color={CAMERA_COLORS.white} />
      </Pressable>
    </ModalWindow>
  );
}
