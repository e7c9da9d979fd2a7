/** Phones have the whole app at hand. A part that fails there has a fault, and trying again would only hide it. */
export function downloadPart<T>(load: () => Promise<T>): Promise<T> {
  return load();
}
