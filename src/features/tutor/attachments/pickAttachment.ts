import { requestCameraPermission } from '@/platform/camera/CameraPreview';
import { takeWithSystemCamera } from '@/platform/camera/systemCamera';
import { pickDocument } from '@/platform/documentPicker/pickDocument';
import { photoLibrary } from '@/platform/photoLibrary/photoLibrary';

import { takePhotoInDialog } from './cameraDialogStore';
import { type ImageSource, processImageUri } from './processImageUri';
import type { DocumentPickResult, ImagePickFailureReason, ImagePickResult } from './types';
import { documentKind } from './uploadType';

export { processImageUri } from './processImageUri';

const DOCUMENT_TYPES = [
  'application/pdf',
  'text/plain',
  'text/markdown',
  'text/csv',
  'text/html',
  'text/xml',
  'application/json',
  '*/*',
];

const notPicked = <Reason extends ImagePickFailureReason>(reason: Reason) => ({ ok: false as const, reason });

async function takePicture(): Promise<ImagePickResult> {
  if (!(await requestCameraPermission()).granted) return notPicked('permission_denied');
  const photo = await (takeWithSystemCamera ?? takePhotoInDialog)();
  return photo ? processImageUri(photo.uri, 'camera', photo.width) : notPicked('canceled');
}

/** The system's own library shows nothing to the app but what is chosen, so it needs no permission. */
async function pickLibraryPicture(): Promise<ImagePickResult> {
  const uri = await photoLibrary.pickPhoto();
  return uri ? processImageUri(uri, 'library') : notPicked('canceled');
}

async function pickPictureFile(): Promise<ImagePickResult> {
  const file = await pickDocument(['image/*']);
  if (!file) return notPicked('canceled');
  if (file.mimeType && !file.mimeType.startsWith('image/')) return notPicked('unsupported_type');
  return processImageUri(file.uri, 'file');
}

const PICKERS = { camera: takePicture, library: pickLibraryPicture, file: pickPictureFile };

/** Never rejects. */
export async function pickConversationImage(source: ImageSource): Promise<ImagePickResult> {
  try {
    return await PICKERS[source]();
  } catch (error) {
    console.warn('[ConversationChat] picture could not be picked', error);
    return notPicked('unknown');
  }
}

/** Never rejects. */
export async function pickConversationDocument(): Promise<DocumentPickResult> {
  try {
    const file = await pickDocument(DOCUMENT_TYPES);
    if (!file) return notPicked('canceled');
    const { uri, name, mimeType, size } = file;
    const kind = documentKind(mimeType, name);
    if (!kind) return notPicked('unsupported_type');
    const ownName = name || (kind === 'pdf' ? 'document.pdf' : 'document.txt');
    return { ok: true, document: { uri, name: ownName, mimeType, size } };
  } catch (error) {
    console.warn('[ConversationChat] document could not be picked', error);
    return notPicked('unknown');
  }
}
