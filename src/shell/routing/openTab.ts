import { type Href, router } from 'expo-router';

/** Closes the screens that lie over the tabs. */
export function openTab(route: Href): void {
  if (!router.canDismiss()) {
    router.navigate(route);
    return;
  }
  router.dismissAll();
  // Not in one step with it: the browser's history would lose the tab below, and Back would leave the app.
  setTimeout(() => router.navigate(route));
}
