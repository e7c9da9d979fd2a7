import { usePathname, useRouter } from 'expo-router';

import { backTarget } from './parentRoutes';

/** What a subpage's back control does, unless the page has an action of its own. */
export function useSubpageBack(onBack?: () => void): () => void {
  const router = useRouter();
  const path = usePathname();
  return () => {
    if (onBack) onBack();
    else if (router.canGoBack()) router.back();
    else router.replace(backTarget(path));
  };
}
