import { wholeBody } from '@/services/sendRequest';

import { isRecord } from '../toolParts';

/** The server refused a message. */
export class ConversationChatError extends Error {
  readonly status: number;
  readonly code?: string;
  /** In the learner's language. */
  readonly serverMessage?: string;

  constructor(status: number, problem: unknown) {
    const { code, error } = isRecord(problem) ? problem : {};
    const serverMessage = typeof error === 'string' ? error : undefined;
    const ownCode = typeof code === 'string' && code ? code : serverMessage;
    super(ownCode ?? `HTTP ${status}`);
    this.name = 'ConversationChatError';
    this.status = status;
    this.code = ownCode;
    this.serverMessage = serverMessage;
  }
}

export async function readChatError(response: Response): Promise<ConversationChatError> {
  const problem = await wholeBody(response.json()).catch(() => null);
  return new ConversationChatError(response.status, problem);
}
