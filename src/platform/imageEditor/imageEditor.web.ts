import { drawPart, releaseAddresses, saveCanvas } from './canvas';
import type { ImageEdit, ImageEditor, ImageSize } from './types';

export type { EditedImage, ImageEdit, ImageFormat, ImageSize } from './types';

async function decode(uri: string): Promise<ImageBitmap> {
  const blob = await (await fetch(uri)).blob();
  return createImageBitmap(blob, { imageOrientation: 'from-image' });
}

function resized({ width, height }: ImageSize, resize: ImageEdit['resize']): ImageSize {
  if (!resize) return { width, height };
  const scale = 'width' in resize ? resize.width / width : resize.height / height;
  return { width: width * scale, height: height * scale };
}

export const imageEditor: ImageEditor = {
  async readSize(uri) {
    const { width, height } = await decode(uri);
    return { width, height };
  },

  async edit(uri, { crop, resize, ...output }) {
    const picture = await decode(uri);
    const part = crop ?? { originX: 0, originY: 0, width: picture.width, height: picture.height };
    const { width, height } = resized(part, resize);
    const source = { x: part.originX, y: part.originY, width: part.width, height: part.height };
    const canvas = drawPart(picture, source, width, height);
    picture.close();
    return saveCanvas(canvas, output);
  },

  releaseAll: releaseAddresses,
};
