import { useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';

import { useBackHandler } from '@/platform/backHandler/useBackHandler';
import { useSwipeOutLock } from '@/ui/layout/useSwipeOutLock';

interface TrainingExit {
  /** Leaving now would abandon answered questions. */
  active: boolean;
  /** Leaves, or ends the session with its result. */
  onConfirmExit: () => void;
}

/** Asks before the learner leaves a session, whichever way they go back. */
export function useTrainingExit({ active, onConfirmExit }: TrainingExit) {
  const [visible, setVisible] = useState(false);
  const navigation = useNavigation();
  useBackHandler(active, () => setVisible(true));
  useEffect(() => {
    navigation.setOptions({ gestureEnabled: !active });
  }, [navigation, active]);
  useSwipeOutLock(active);

  return {
    requestExit: () => (active ? setVisible(true) : onConfirmExit()),
    /** For the dialog that asks. */
    exitModalProps: {
      visible,
      onCancel: () => setVisible(false),
      onConfirm: () => {
        setVisible(false);
        onConfirmExit();
      },
    },
  };
}
