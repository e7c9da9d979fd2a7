import { apiClient } from '@/services/apiClient';

import type { MessagePage } from './message';

const PAGE_SIZE = 20;

/** The first page without a cursor. */
export function fetchMessagePage(cursor?: string | null): Promise<MessagePage> {
  if (!cursor) return apiClient.get('/api/messages');
  return apiClient.get(`/api/messages?cursor=${encodeURIComponent(cursor)}&limit=${PAGE_SIZE}`);
}

export async function markMessageRead(id: string): Promise<void> {
  await apiClient.patch(`/api/messages/${id}/read`);
}

export async function markAllMessagesRead(): Promise<void> {
  await apiClient.patch('/api/messages/read-all');
}
