interface Loading<Load> {
  load: (kind: Load) => unknown;
  isClosed: () => boolean;
}

/**
 * Words that change on the server while pages of their list are on their way. A page that crosses a change may tell of the
 * time before it, so it is asked for again, once no change is under way.
 */
export function createWordChanges<Load>({ load, isClosed }: Loading<Load>) {
  let changes = 0;
  let underWay = 0;
  let waitingLoad: Load | null = null;
  const versions = new Map<string, number>();
  return {
    /** For a load that begins. What it gives back is asked at its end: whether the reply counts. */
    watch(kind: Load): () => boolean {
      const changesBefore = changes;
      waitingLoad = null;
      return () => {
        if (underWay > 0) waitingLoad = kind;
        else if (changes !== changesBefore) load(kind);
        else return true;
        return false;
      };
    },

    /** What the server has confirmed of these words, or of the list itself. */
    note(words: Iterable<string> = []): void {
      changes++;
      for (const word of words) versions.set(word, (versions.get(word) ?? 0) + 1);
    },
    /** Rises with every change of the word: an undo counts only while nothing newer has happened. */
    versionOf: (word: string) => versions.get(word) ?? 0,

    /** Runs a change on the server. No page counts until it has ended. */
    async during<T>(change: () => Promise<T>): Promise<T> {
      underWay++;
      try {
        return await change();
      } finally {
        underWay--;
        if (underWay === 0 && waitingLoad !== null && !isClosed()) load(waitingLoad);
      }
    },
  };
}
