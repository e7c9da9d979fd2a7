import { isRecord } from './toolParts';
import type { ConversationMessage } from './types';

/** Messages as the server keeps them, each with an id of its own. What isn't a message is left out. */
export function asAgentMessages(list: readonly unknown[]): ConversationMessage[] {
  const messages: ConversationMessage[] = [];
  const ids = new Set<string>();
  list.forEach((element, index) => {
    if (!isRecord(element) || typeof element.role !== 'string' || !Array.isArray(element.parts)) return;
    const ownId = typeof element.id === 'string' && element.id.trim() ? element.id : null;
    const baseId = ownId ?? `conversation-message-${index}-${element.role || 'unknown'}`;
    let id = baseId;
    for (let repeat = 1; ids.has(id); repeat++) id = `${baseId}-${repeat}`;
    ids.add(id);
    messages.push({ ...(element as unknown as ConversationMessage), id });
  });
  return messages;
}

/** Whether the translations or the sound of a reply have come. */
export function hasAssistantEnrichment({ role, metadata }: ConversationMessage): boolean {
  const { translations, audioUrls } = metadata ?? {};
  return role === 'assistant' && (Boolean(translations?.length) || Object.keys(audioUrls ?? {}).length > 0);
}
