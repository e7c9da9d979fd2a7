import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { fileStore } from '../fileStore/fileStore';
import { getWebBase } from '../serverAddress';
import { WebView, type WebViewHandle } from '../webView/webView';
import { withTimeout } from '../withTimeout';
import { engineFailure, type Reading, readLines } from './readLines';
import type { RecognizeText } from './types';

export type { OcrBlock, OcrResult } from './types';

/** A page that hasn't answered by then never will: the system ends hidden pages when memory runs low. */
const LONGEST_READING_MS = 60_000;
const LONGEST_OPENING_MS = 20_000;

interface ReaderPage {
  read(picture: string, scale: number): Promise<Reading>;
}

interface Waiting {
  resolve: (reading: Reading) => void;
  reject: (error: unknown) => void;
}

/** A photo that is taken before the page has loaded waits for it. */
interface Opening {
  id: number;
  page: Promise<ReaderPage>;
  /** The first of the two calls counts: a page that can't be loaded comes to an end as well. */
  succeed(page: ReaderPage): void;
  fail(cause: Error): void;
}

function beginOpening(id: number): Opening {
  let succeed!: Opening['succeed'];
  let fail!: Opening['fail'];
  const page = new Promise<ReaderPage>((resolve, reject) => {
    succeed = resolve;
    fail = reject;
  });
  page.catch(() => {}); // who reads a photo hears of it
  return { id, page, succeed, fail };
}

let page: Promise<ReaderPage> | null = null;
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
  const [opening, setOpening] = useState(() => beginOpening(1));

  useEffect(() => {
    page = opening.page;
    reopen = () => setOpening(beginOpening(opening.id + 1));
    return () => {
      page = null;
      reopen = null;
      waiting.forEach(({ reject }) => reject(new Error('The text reader was closed')));
    };
  }, [opening, waiting]);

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
        key={opening.id}
        ref={web}
        url={`${getWebBase()}/text-reader/`}
        onMessage={({ text }) => takeAnswer(text)}
        onLoadEnd={() => {
          // Loading the recogniser takes longer than reading a photo.
          web.current?.runScript('globalThis.velmarionTextReader?.open().catch(() => {});');
          opening.succeed(openPage(() => web.current, waiting));
        }}
        onLoadError={({ description }) => opening.fail(new Error(description))}
      />
    </View>
  );
}

async function whenOpen(): Promise<ReaderPage> {
  if (!page) throw new Error('The text reader is not open');
  return withTimeout(page, LONGEST_OPENING_MS, () => new Error('The text reader does not open'));
}

export const recognizeText: RecognizeText = async (uri) => {
  try {
    const [reader, base64] = await Promise.all([whenOpen(), fileStore.readBase64(uri)]);
    const picture = `data:image/jpeg;base64,${base64}`;
    return await readLines((scale) => reader.read(picture, scale));
  } catch (error) {
    reopen?.(); // for the next try
    throw engineFailure(error);
  }
};
