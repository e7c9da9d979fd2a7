import { Redirect } from 'expo-router';

export function PublicWordListsRedirect() {
  return <Redirect href="/word-lists?subTab=community" />;
}
