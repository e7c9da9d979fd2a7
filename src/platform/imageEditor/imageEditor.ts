import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import type { ImageEditor } from './types';

export type { EditedImage, ImageEdit, ImageFormat, ImageSize } from './types';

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

  releaseAll() {},
};
