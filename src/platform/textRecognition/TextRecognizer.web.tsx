import { useEffect } from 'react';

import { getWebBase } from '../serverAddress';
import { engineFailure, type Reading, readLines } from './readLines';
import type { RecognizeText } from './types';

export type { OcrBlock, OcrResult } from './types';

/** See server/textReader/engine.js. */
interface TextReader {
  open(): Promise<unknown>;
  read(address: string, scale: number): Promise<Reading>;
  close(): Promise<void>;
}

declare global {
  var velmarionTextReader: TextReader | undefined;
}

let loading: Promise<TextReader> | null = null;

function loadReader(): Promise<TextReader> {
  loading ??= new Promise<TextReader>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = `${getWebBase()}/text-reader/engine.js`;
    script.onload = () => resolve(globalThis.velmarionTextReader!);
    script.onerror = reject;
    document.head.append(script);
    script.remove();
  }).catch((error) => {
    loading = null; // the next try loads it again
    throw error;
  });
  return loading;
}

/** Keeps the recogniser at hand while it is mounted: loading it takes longer than reading a photo. */
export function TextRecognizer() {
  useEffect(() => {
    // Who reads a photo hears of a failure.
    loadReader()
      .then((reader) => reader.open())
      .catch(() => {});
    return () => {
      loading?.then((reader) => reader.close()).catch(() => {});
    };
  }, []);
  return null;
}

export const recognizeText: RecognizeText = async (uri) => {
  try {
    const reader = await loadReader();
    return await readLines((scale) => reader.read(uri, scale));
  } catch (error) {
    throw engineFailure(error);
  }
};
