import { useEffect, useReducer } from 'react';

import { userChangeSlot } from '@/stores/userChange';

/** Changes with the learner: a screen that has it for its key begins anew, without the last one's figures. */
export function useLearnerKey(): number {
  const [key, begin] = useReducer((count: number) => count + 1, 0);
  useEffect(() => userChangeSlot.add(begin), []);
  return key;
}
