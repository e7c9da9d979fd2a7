import { createSlot } from '../slot';

const openWindows = createSlot<object>();

/** Whether a window of the system's is open, such as its photo picker. */
export const useSystemWindowOpen = (): boolean => openWindows.useEntries().length > 0;

/** Opens one that ends with an answer. An iPhone shows it below our own layers, so these step aside until then. */
export async function inSystemWindow<Answer>(open: () => Promise<Answer>): Promise<Answer> {
  const noteClosed = openWindows.add({});
  try {
    return await open();
  } finally {
    noteClosed();
  }
}
