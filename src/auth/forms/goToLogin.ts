import { router } from 'expo-router';

export function goToLogin(): void {
  router.replace('/(auth)/login');
}

/** One screen back; a page that was opened by its address has none, and goes to the login screen. */
export function goBackOrToLogin(): void {
  if (router.canGoBack()) router.back();
  else goToLogin();
}
