export interface PhotoAccess {
  /** All photos, those that the learner chose, or none. */
  scope: 'all' | 'limited' | 'none';
  /** Whether the system would ask once more. */
  canAskAgain: boolean;
}

export interface PhotoAsset {
  id: string;
  uri: string;
}

export interface PhotoPage {
  assets: PhotoAsset[];
  endCursor: string | null;
  hasNextPage: boolean;
}

/** The photos on the device. */
export interface PhotoLibrary {
  /** With `more`, somebody who shares only some photos is offered to add to them. */
  requestAccess(options?: { more?: boolean }): Promise<PhotoAccess>;
  readAccess(): Promise<PhotoAccess>;
  /** Newest first. */
  listPhotos(page: { first: number; after: string | null }): Promise<PhotoPage>;
  /** Returns what ends it. */
  subscribeChanges(onChange: () => void): () => void;
  /** The photo as a file of the device, or null when that isn't told. */
  readLocalUri(asset: PhotoAsset): Promise<string | null>;
  /** The system's own picker, for one photo; null when the learner chose none. */
  pickPhoto(): Promise<string | null>;
  /** The same for several photos; never more than `limit`. */
  pickPhotos(limit: number): Promise<string[]>;
  /** For when somebody else signs in. */
  forgetChosen(): void;
}
