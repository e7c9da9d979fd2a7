import { createSlot } from '@/platform/slot';

/** Called whenever another person is signed in, or nobody any more: features drop what belonged to the last one. */
export const userChangeSlot = createSlot<() => void>();

export function forgetUserState(): void {
  userChangeSlot.entries().forEach((forget) => forget());
}
