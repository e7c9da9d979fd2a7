import { lazy, Suspense } from 'react';

import { downloadPart } from '@/platform/downloadPart';
import { useAfterClosing } from '@/ui/surfaces/useAfterClosing';

import type { CaptureResult } from './modal/CaptureSession';
import type { CaptureMode } from './snap/LiveCamera';

const DISMISSED_AFTER_MS = 300;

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
      <Suspense fallback={null}>
        <CaptureSession initialMode={initialMode} onClose={onClose} />
      </Suspense>
    )
  );
}
