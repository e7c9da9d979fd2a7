/**
 * Where the web build keeps its files between visits: sizes apart from contents, so that the list of files loads
 * without them. Changes are applied in the order of their calls.
 */
export interface BrowserDatabase {
  /** Sizes by address. */
  loadSizes(): Promise<Map<string, number>>;
  read(address: string): Promise<Uint8Array | undefined>;
  write(address: string, bytes: Uint8Array): Promise<void>;
  move(from: string, to: string): Promise<void>;
  delete(addresses: string[]): Promise<void>;
}

const SIZES = 'sizes';
const CONTENTS = 'contents';

function answerOf<Answer>(request: IDBRequest<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

export async function openBrowserDatabase(): Promise<BrowserDatabase> {
  const opening = indexedDB.open('files', 1);
  opening.onupgradeneeded = () => {
    opening.result.createObjectStore(SIZES);
    opening.result.createObjectStore(CONTENTS);
  };
  const database = await answerOf(opening);

  function change(apply: (sizes: IDBObjectStore, contents: IDBObjectStore) => void): Promise<void> {
    return new Promise((resolve, reject) => {
      const transaction = database.transaction([SIZES, CONTENTS], 'readwrite');
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(transaction.error);
      apply(transaction.objectStore(SIZES), transaction.objectStore(CONTENTS));
    });
  }

  return {
    async loadSizes() {
      const sizes = database.transaction(SIZES).objectStore(SIZES);
      const [addresses, values] = await Promise.all([answerOf(sizes.getAllKeys()), answerOf(sizes.getAll())]);
      return new Map(addresses.map((address, index) => [String(address), Number(values[index])]));
    },
    read: (address) => answerOf(database.transaction(CONTENTS).objectStore(CONTENTS).get(address)),
    write: (address, bytes) =>
      change((sizes, contents) => {
        sizes.put(bytes.length, address);
        contents.put(bytes, address);
      }),
    move: (from, to) =>
      change((sizes, contents) => {
        const reading = contents.get(from);
        reading.onsuccess = () => {
          const bytes: Uint8Array | undefined = reading.result;
          if (!bytes) return;
          sizes.put(bytes.length, to);
          contents.put(bytes, to);
          sizes.delete(from);
          contents.delete(from);
        };
      }),
    delete: (addresses) =>
      change((sizes, contents) => {
        for (const address of addresses) {
          sizes.delete(address);
          contents.delete(address);
        }
      }),
  };
}
