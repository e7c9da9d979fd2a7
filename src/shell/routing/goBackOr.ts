import { type Href, router } from 'expo-router';

/** One screen back. A page that was opened by its address has none, and gives way to `parent`. */
export function goBackOr(parent: Href): void {
  if (router.canGoBack()) router.back();
  else router.replace(parent);
}
