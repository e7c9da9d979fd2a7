/** Requests that nobody waits for, until something depends on them. None of them may reject. */
export function createPendingRequests() {
  const pending = new Set<Promise<void>>();
  return {
    hold(request: Promise<void>): void {
      pending.add(request);
      void request.then(() => pending.delete(request));
    },
    async settled(): Promise<void> {
      await Promise.all(pending);
    },
  };
}
