import { router } from 'expo-router';

export function navigateToDetail(listId: string): void {
  router.push(`/word-lists/${listId}`);
}
