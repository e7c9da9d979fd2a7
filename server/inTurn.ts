/** The last work under each key: the next one waits for it. */
const running = new Map<string, Promise<unknown>>();

/** Work under the same key runs one after the other, in the order in which it came. */
export async function inTurn<T>(key: string, work: () => Promise<T>): Promise<T> {
  const done = (running.get(key) ?? Promise.resolve()).then(work, work);
  running.set(key, done);
  try {
    return await done;
  } finally {
    if (running.get(key) === done) running.delete(key);
  }
}
