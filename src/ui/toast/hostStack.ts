import { create } from 'zustand';

/** The mounted `ToastHost`s in mounting order; the last one draws the toast. */
export const useHostStack = create<string[]>(() => []);

export function addHost(id: string): () => void {
  useHostStack.setState((hosts) => [...hosts, id], true);
  return () => useHostStack.setState((hosts) => hosts.filter((host) => host !== id), true);
}
