import Swipeable from 'react-native-gesture-handler/ReanimatedSwipeable';

import type { SwipeRowProps } from './types';

/** Has to stand below a `GestureRoot`. */
export function SwipeRow({ renderAction, actionWidth, children }: SwipeRowProps) {
  return (
    <Swipeable
      rightThreshold={actionWidth / 2}
      overshootRight={false}
      renderRightActions={(_progress, _translation, row) => renderAction(() => row.close())}
    >
      {children}
    </Swipeable>
  );
}
