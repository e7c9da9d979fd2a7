import { View } from 'react-native';

import { GestureRoot } from '@/platform/gestureRoot/GestureRoot';

import { LensReader } from '../lens/LensReader';
import type { LensCapture } from '../types';

interface LensHistoryReplayProps {
  capture: LensCapture;
  /** Shows a way back. */
  onClose?: () => void;
  onDelete: () => void;
  deleting: boolean;
}

/** A saved photo of text, to be read as on the day it was taken. Another one needs another replay. */
export function LensHistoryReplay({ capture, ...actions }: LensHistoryReplayProps) {
  return (
    <View testID="lens-history-replay" style={{ flex: 1 }}>
      <GestureRoot>
        <LensReader
          {...actions}
          uri={capture.imageUrl}
          imageWidth={capture.width}
          imageHeight={capture.height}
          matchCameraPreview={false}
          savedPayload={capture.ocrPayload}
          briefsErrorTestID="lens-history-briefs-error"
          alwaysTellBriefsError
        />
      </GestureRoot>
    </View>
  );
}
