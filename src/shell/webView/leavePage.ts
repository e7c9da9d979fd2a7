import { type Href, router } from 'expo-router';

/** Back to the screen below, or home from a page that was opened by its address. */
export function leavePage(): void {
  if (router.canGoBack()) router.back();
  else router.replace('/(tabs)/(home)' as Href);
}
