export interface PickedDocument {
  uri: string;
  name: string;
  /** As the system reports it. */
  mimeType?: string;
  /** In bytes. */
  size?: number;
}

/** Lets the learner choose one file of these media types. Null when they thought better of it. */
export type PickDocument = (types: readonly string[]) => Promise<PickedDocument | null>;
