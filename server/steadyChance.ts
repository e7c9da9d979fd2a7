// What looks like chance, but comes out the same for the same text every time, so that nobody has to store it.

/** A whole number, 32 bits long. */
export function hashOf(text: string): number {
  let hash = 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  return hash;
}

/** Texts that are nearly the same get places far apart. */
function placeOf(text: string): number {
  const hash = hashOf(text);
  const mixed = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  return (mixed ^ (mixed >>> 13)) >>> 0;
}

/** The same order for the same seed, also when items come and go. */
export function shuffled<T>(items: readonly T[], seed: string, textOf: (item: T) => string): T[] {
  return items
    .map((item) => ({ item, place: placeOf(seed + textOf(item)) }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item);
}
