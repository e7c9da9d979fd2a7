import { View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import { handleBack } from '../backHandler/backHandler';
import { useBackHandler } from '../backHandler/useBackHandler';
import { useSystemWindowOpen } from './systemWindow';
import type { ModalWindowProps } from './types';

/**
 * A transparent layer over the whole app, present while it is mounted. The system's own modal windows come one at a
 * time: a question asked over an open sheet would never show.
 */
export function ModalWindow({ onRequestClose, children }: ModalWindowProps) {
  useBackHandler(true, onRequestClose);
  const isAside = useSystemWindowOpen();
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isAside}>
      {/* iPhones have no "back", only VoiceOver's gesture for it. */}
      <View
        style={[{ flex: 1 }, isAside && { opacity: 0, pointerEvents: 'none' }]}
        onAccessibilityEscape={handleBack}
      >
        {children}
      </View>
    </FullWindowOverlay>
  );
}
