/** Brings the chat library along: import it only from parts of the app that come in a download of their own. */
import { DefaultChatTransport, type UIMessage } from 'ai';

import { resolveApiUrl } from './aiFetch';
import { fetchAiStream } from './aiStream';

/**
 * The chat library's way to the server, with our headers, signature and question for consent. `takeFields` gives what
 * the server wants to know beside the library's own fields, for each request.
 */
export function createAiChatTransport<Message extends UIMessage>(path: string, takeFields: () => object) {
  return new DefaultChatTransport<Message>({
    api: resolveApiUrl(path),
    fetch: (address, options = {}) => fetchAiStream(String(address), options as RequestInit),
    prepareSendMessagesRequest: ({ id, messages, trigger, messageId, body }) => ({
      body: { id, messages, trigger, messageId, ...body, ...takeFields() },
    }),
  });
}
