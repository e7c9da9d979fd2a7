import { View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import type { ModalWindowProps } from './types';

/**
 * A transparent layer over the whole app, present while it is mounted. The system's own modal windows come one at a
 * time: a question asked over an open sheet would never show.
 */
export function ModalWindow({ onRequestClose, children }: ModalWindowProps) {
  return (
    <FullWindowOverlay>
      {/* iPhones have no "back", only VoiceOver's gesture for it. */}
      <View style={{ flex: 1 }} onAccessibilityEscape={onRequestClose}>
        {children}
      </View>
    </FullWindowOverlay>
  );
}
