import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { fileStore } from '../fileStore/fileStore';
import { getWebBase } from '../serverAddress';
import { WebView, type WebViewHandle } from '../webView/webView';
import { engineFailure, type Reading, readLines } from './readLines';
import type { RecognizeText } from './types';

export type { OcrBlock, OcrResult } from './types';

/** A page that hasn't answered by then never will: the system ends hidden pages when memory runs low. */
const LONGEST_READING_MS = 60_000;

interface ReaderPage {
  read(picture: string, scale: number): Promise<Reading>;
}

interface Waiting {
  resolve: (reading: Reading) => void;
  reject: (error: unknown) => void;
}

let page: ReaderPage | null = null;
let reopen: (() => void) | null = null;

function openPage(web: () => WebViewHandle | null, waiting: Map<number, Waiting>): ReaderPage {
  let lastId = 0;
  return {
    read: (picture, scale) =>
      new Promise((resolve, reject) => {
        const id = ++lastId;
        const timer = setTimeout(
          () => reject(new Error('The text reader does not answer')),
          LONGEST_READING_MS,
        );
        const settle = (action: () => void) => {
          clearTimeout(timer);
          waiting.delete(id);
          action();
        };
        waiting.set(id, {
          resolve: (reading) => settle(() => resolve(reading)),
          reject: (error) => settle(() => reject(error)),
        });
        web()?.runScript(
          `(async () => {
            let answer;
            try { answer = { reading: await velmarionTextReader.read(${JSON.stringify(picture)}, ${scale}) }; }
            catch (error) { answer = { error: String(error) }; }
            window.ReactNativeWebView.postMessage(JSON.stringify({ id: ${id}, ...answer }));
          })();`,
        );
      }),
  };
}

/** A hidden page of the app's web address, which reads photos while this is mounted. */
export function TextRecognizer() {
  const web = useRef<WebViewHandle>(null);
  const [waiting] = useState(() => new Map<number, Waiting>());
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    reopen = () => setAttempt((before) => before + 1);
    return () => {
      page = null;
      reopen = null;
      waiting.forEach(({ reject }) => reject(new Error('The text reader was closed')));
    };
  }, [waiting]);

  function takeAnswer(text: string) {
    const { id, reading, error } = JSON.parse(text) as { id: number; reading?: Reading; error?: string };
    if (reading) waiting.get(id)?.resolve(reading);
    else waiting.get(id)?.reject(new Error(error));
  }

  return (
    <View
      aria-hidden
      style={{ position: 'absolute', width: 1, height: 1, opacity: 0, pointerEvents: 'none' }}
    >
      <WebView
        key={attempt}
        ref={web}
        url={`${getWebBase()}/text-reader/`}
        onMessage={({ text }) => takeAnswer(text)}
        onLoadEnd={() => {
          page = openPage(() => web.current, waiting);
        }}
        onLoadError={() => {
          page = null;
        }}
      />
    </View>
  );
}

export const recognizeText: RecognizeText = async (uri) => {
  try {
    if (!page) throw new Error('The text reader is not open');
    const reader = page;
    const picture = `data:image/jpeg;base64,${await fileStore.readBase64(uri)}`;
    return await readLines((scale) => reader.read(picture, scale));
  } catch (error) {
    page = null;
    reopen?.(); // for the next try
    throw engineFailure(error);
  }
};
