/** Brings the chat library along: import it only from parts of the app that come in a download of their own. */
import { DefaultChatTransport, type UIMessage } from 'ai';

import { withTimeout } from '@/platform/withTimeout';

import { resolveApiUrl } from './aiFetch';
import { fetchAiStream } from './aiStream';

/** A server that still works on its answer says so more often. */
const LONGEST_SILENCE_MS = 60_000;

interface AiChatRequest<Message> {
  id: string;
  messages: Message[];
  trigger: string;
  messageId: string | undefined;
  /** What came with this one message. */
  body: object | undefined;
}

/**
 * The chat library's way to the server, with our headers and signature. `bodyOf` makes the whole body of each request.
 * Unless the caller sends by itself, it asks for consent when the server wants it.
 */
export function createAiChatTransport<Message extends UIMessage>(
  path: string,
  bodyOf: (request: AiChatRequest<Message>) => object | Promise<object>,
  send: (address: string, options: RequestInit) => Promise<Response> = fetchAiStream,
) {
  return new WatchedTransport<Message>({
    api: resolveApiUrl(path),
    fetch: (address, options = {}) => send(String(address), options as RequestInit),
    prepareSendMessagesRequest: async (request) => ({ body: await bodyOf(request) }),
  });
}

class WatchedTransport<Message extends UIMessage> extends DefaultChatTransport<Message> {
  protected processResponseStream(stream: ReadableStream<Uint8Array>) {
    return super.processResponseStream(endingInSilence(stream));
  }
}

/** An iPhone never ends a stream whose connection is lost. */
function endingInSilence(stream: ReadableStream<Uint8Array>): ReadableStream<Uint8Array> {
  const reader = stream.getReader();
  return new ReadableStream({
    async pull(controller) {
      const broken = () => new Error('The reply broke off');
      try {
        const { done, value } = await withTimeout(reader.read(), LONGEST_SILENCE_MS, broken);
        if (done) controller.close();
        else controller.enqueue(value);
      } catch (error) {
        controller.error(error);
        reader.cancel().catch(() => {});
      }
    },
    cancel: (reason) => reader.cancel(reason),
  });
}
