import { createSlot } from '@/platform/slot';

/**
 * Called whenever another person is signed in, or nobody any more: whoever holds something of the last one drops it.
 * A store that lives in memory adds its reset where it is created. One that keeps a person's data on the device adds it
 * in its feature's `register.ts`, since it may not be loaded when somebody signs out.
 */
export const userChangeSlot = createSlot<() => void>();

export function forgetUserState(): void {
  userChangeSlot.entries().forEach((forget) => forget());
}
