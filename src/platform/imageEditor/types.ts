export interface ImageSize {
  width: number;
  height: number;
}

export type ImageFormat = 'jpeg' | 'webp';

/** Cropped first, then resized; without either the picture is only encoded anew. */
export interface ImageEdit {
  /** In pixels of the upright picture. */
  crop?: { originX: number; originY: number; width: number; height: number };
  /** The other side follows. */
  resize?: { width: number } | { height: number };
  format: ImageFormat;
  /** 0 to 1 */
  quality: number;
  base64?: boolean;
}

export interface EditedImage extends ImageSize {
  uri: string;
  /** Some browsers can't write WEBP and make a JPEG instead. */
  format: ImageFormat;
  /** Given when asked for. */
  base64?: string;
}

export interface ImageEditor {
  /** Of the upright picture. */
  readSize(uri: string): Promise<ImageSize>;
  edit(uri: string, edit: ImageEdit): Promise<EditedImage>;
  /** Lets go of the pictures made so far; on phones of those from the camera and the system's picker too. */
  releaseAll(): void;
}
