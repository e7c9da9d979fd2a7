import { createStore } from 'zustand/vanilla';

import i18n from '@/locales/i18n';
import { createLatest } from '@/platform/latest';
import { showToast } from '@/stores/toastStore';

import type { ConversationFileRef } from '../types';
import type {
  AttachmentChoice,
  FileToUpload,
  ImagePickFailureReason,
  ImagePickResult,
  UploadFailureReason,
} from './types';
import { uploadConversationFile } from './uploadConversationFile';

/** What goes along with the next message. */
export type ComposerAttachment =
  | { kind: 'image'; previewUri: string; ref: ConversationFileRef }
  | { kind: 'file'; ref: ConversationFileRef };

type Kind = ComposerAttachment['kind'];

interface ComposerAttachmentState {
  attachment: ComposerAttachment | null;
  /** An upload replaces the attachment once it has arrived. */
  uploading: Kind | null;
}

const NONE: ComposerAttachmentState = { attachment: null, uploading: null };

const IMAGE_PICK_TEXTS = {
  permission_denied: 'conversation:chat.photoPermissionDenied',
  compress_failed: 'conversation:chat.imageProcessFailed',
  unsupported_type: 'conversation:chat.imageUnsupportedType',
  unknown: 'conversation:chat.imagePickFailed',
} as const satisfies Record<Exclude<ImagePickFailureReason, 'canceled'>, string>;

const UPLOAD_TEXTS = {
  image: {
    unsupported_type: 'conversation:chat.imageUnsupportedType',
    too_large: 'conversation:chat.imageTooLarge',
    storage_full: 'common:storageFull',
  },
  file: {
    unsupported_type: 'conversation:chat.fileUnsupportedType',
    too_large: 'conversation:chat.fileTooLarge',
    storage_full: 'common:storageFull',
  },
} as const satisfies Record<Kind, Partial<Record<UploadFailureReason, string>>>;

type UploadTexts = (typeof UPLOAD_TEXTS)[Kind];
type UploadText = UploadTexts[keyof UploadTexts];

function tellPickFailure(reason: ImagePickFailureReason, isCamera: boolean): void {
  if (reason === 'canceled') return;
  const isCameraRefused = isCamera && reason === 'permission_denied';
  const key = isCameraRefused ? 'conversation:chat.cameraPermissionDenied' : IMAGE_PICK_TEXTS[reason];
  showToast(i18n.t(key), 'error');
}

function tellUploadFailure(kind: Kind, reason: UploadFailureReason): void {
  if (reason === 'canceled') return;
  const texts: Partial<Record<UploadFailureReason, UploadText>> = UPLOAD_TEXTS[kind];
  showToast(i18n.t(texts[reason] ?? 'conversation:chat.fileUploadFailed'), 'error');
}

/** Shrinking pictures takes code that most chats do without. */
const loadPickers = () => import('./pickAttachment');

export function createComposerAttachment() {
  const store = createStore<ComposerAttachmentState>(() => NONE);
  const uploads = createLatest();
  /** Ends with the conversation for which something is being picked. */
  const picks = createLatest();

  async function upload(
    kind: Kind,
    file: FileToUpload,
    toAttachment: (ref: ConversationFileRef) => ComposerAttachment,
  ) {
    const signal = uploads.begin();
    store.setState({ uploading: kind });
    const result = await uploadConversationFile(file, signal);
    if (signal.aborted) return;
    store.setState({ uploading: null, ...(result.ok && { attachment: toAttachment(result.file) }) });
    if (!result.ok) tellUploadFailure(kind, result.reason);
  }

  async function takeImage(picking: Promise<ImagePickResult>, signal: AbortSignal, isCamera: boolean) {
    const result = await picking;
    if (signal.aborted) return;
    if (!result.ok) return tellPickFailure(result.reason, isCamera);
    const { uri, size } = result.image;
    const file = { uri, name: 'image.jpg', mimeType: 'image/jpeg', size };
    await upload('image', file, (ref) => ({ kind: 'image', previewUri: uri, ref }));
  }

  async function attachDocument(signal: AbortSignal) {
    const { pickConversationDocument } = await loadPickers();
    const result = await pickConversationDocument();
    if (signal.aborted) return;
    if (result.ok) return upload('file', result.document, (ref) => ({ kind: 'file', ref }));
    tellUploadFailure('file', result.reason);
  }

  /** Only loading the pickers can fail here. */
  async function pick(kind: Kind, work: (signal: AbortSignal) => Promise<void>) {
    const signal = picks.begin();
    try {
      await work(signal);
    } catch (error) {
      console.warn('[ConversationChat] attaching failed', error);
      if (signal.aborted) return;
      if (kind === 'file') tellUploadFailure('file', 'unknown');
      else tellPickFailure('unknown', false);
    }
  }

  return {
    store,
    attach: (choice: AttachmentChoice) =>
      pick(choice === 'file' ? 'file' : 'image', async (signal) => {
        if (choice === 'file') return attachDocument(signal);
        const { pickConversationImage } = await loadPickers();
        await takeImage(pickConversationImage('camera'), signal, true);
      }),
    attachLibraryPhoto: (uri: string) =>
      pick('image', async (signal) => {
        const { processImageUri } = await loadPickers();
        await takeImage(processImageUri(uri, 'library'), signal, false);
      }),
    remove(kind: Kind) {
      uploads.cancel();
      const { attachment } = store.getState();
      store.setState({ uploading: null, attachment: attachment?.kind === kind ? null : attachment });
    },
    /** Gives back what a message couldn't take along. */
    restore(attachment: ComposerAttachment | null) {
      store.setState({ attachment });
    },
    clear() {
      picks.cancel();
      uploads.cancel();
      store.setState(NONE);
    },
  };
}
