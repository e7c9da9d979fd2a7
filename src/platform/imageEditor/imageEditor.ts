import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import { fileStore } from '../fileStore/fileStore';
import type { ImageEditor } from './types';

export type { EditedImage, ImageEdit, ImageFormat, ImageSize } from './types';

/** Where the camera, the system's picker and the editor leave their pictures; none of them ever deletes one. */
const PICTURE_FOLDERS = ['Camera', 'ImagePicker', 'ImageManipulator'];

export const imageEditor: ImageEditor = {
  async readSize(uri) {
    const { width, height } = await ImageManipulator.manipulate(uri).renderAsync();
    return { width, height };
  },

  async edit(uri, { crop, resize, format, quality, base64 = false }) {
    const context = ImageManipulator.manipulate(uri);
    if (crop) context.crop(crop);
    if (resize) context.resize(resize);
    const image = await context.renderAsync();
    const saved = await image.saveAsync({
      format: format === 'webp' ? SaveFormat.WEBP : SaveFormat.JPEG,
      compress: quality,
      base64,
    });
    return { ...saved, format };
  },

  releaseAll() {
    for (const folder of PICTURE_FOLDERS) {
      try {
        fileStore.deleteDirectory(`${fileStore.cacheDirectory}${folder}/`);
      } catch (error) {
        console.warn('[pictures] could not be deleted', error);
      }
    }
  },
};
