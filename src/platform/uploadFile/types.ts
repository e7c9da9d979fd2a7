export interface UploadFile {
  /** On the device; in browsers a `blob:` address. */
  uri: string;
  name: string;
  /** Its media type. */
  type: string;
}
