import { aiFetch, type AiFetchOptions } from '@/services/aiFetch';
import { answerInTime, wholeBody } from '@/services/sendRequest';

import type { ConversationListItem, CustomScenario, NewCustomScenario } from './types';

const CONVERSATIONS = '/api/conversation';

/** The id may come from an address that somebody else wrote. */
const pathOf = (conversationId: string) => `${CONVERSATIONS}/${encodeURIComponent(conversationId)}`;

const ask = (path: string, options?: AiFetchOptions) =>
  answerInTime((signal) => aiFetch(path, { ...options, signal }));

async function readJson(response: Response): Promise<Record<string, unknown> | null> {
  return wholeBody(response.json());
}

/** The messages as the server keeps them; absent when it sent none. */
export async function fetchConversationMessages(id: string): Promise<unknown[] | undefined> {
  const response = await ask(pathOf(id));
  if (!response.ok) throw new Error(`conversation load failed: ${response.status}`);
  return (await readJson(response))?.messages as unknown[] | undefined;
}

/** What was deleted in another tab or on another device is gone as well. */
async function remove(path: string): Promise<void> {
  const { ok, status } = await ask(path, { method: 'DELETE' });
  if (!ok && status !== 404) throw new Error(`HTTP ${status}`);
}

export const deleteConversation = (id: string): Promise<void> => remove(pathOf(id));

export async function fetchConversationList(limit: number, offset: number): Promise<ConversationListItem[]> {
  const response = await ask(`${CONVERSATIONS}/list?limit=${limit}&offset=${offset}`);
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return ((await readJson(response))?.conversations as ConversationListItem[] | undefined) ?? [];
}

export async function fetchCustomScenarios(): Promise<CustomScenario[]> {
  const response = await ask(`${CONVERSATIONS}/scenarios`);
  if (!response.ok) throw new Error(`Failed to load custom topics: ${response.status}`);
  const scenarios = (await readJson(response))?.scenarios;
  return Array.isArray(scenarios) ? scenarios : [];
}

/** Null when it is saved, else the server's own words, which may be empty. */
export async function createCustomScenario(scenario: NewCustomScenario): Promise<string | null> {
  const response = await ask(`${CONVERSATIONS}/scenarios/create`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(scenario),
  });
  if (response.ok) return null;
  const error = (await readJson(response).catch(() => null))?.error;
  return typeof error === 'string' ? error : '';
}

export const deleteCustomScenario = (id: string): Promise<void> =>
  remove(`${CONVERSATIONS}/scenarios/${encodeURIComponent(id)}`);
