import { collectWord } from '../api';
import type { CapCollectRequest, CapCollectResult, CapSnapResult } from '../types';

export function collectRequest(snap: CapSnapResult): CapCollectRequest {
  const { wordCard, category } = snap;
  return {
    globalWordId: wordCard.globalWordId || '',
    thai: wordCard.thai,
    imageBase64: snap.imageBase64,
    imageFormat: snap.imageFormat,
    backgroundRemoved: snap.backgroundRemoved,
    ...(category && { mlLabels: [{ label: category, confidence: 1 }] }),
    matchMethod: snap.matchMethod,
    aspect: snap.aspect,
  };
}

/** Puts a photographed word into the word book, with its stamp. */
export async function collect(snap: CapSnapResult): Promise<CapCollectResult> {
  const reply = await collectWord(collectRequest(snap));
  if (reply?.success === false) throw new Error('The server did not save the word');
  return { success: true, alreadyExists: reply?.isNewWord !== true };
}
