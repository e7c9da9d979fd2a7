import { userChangeSlot } from '@/stores/userChange';

import { clearLevelMemory } from './levelMemory';

export function registerCourse(): void {
  userChangeSlot.add(clearLevelMemory);
}
