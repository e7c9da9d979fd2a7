import { useRouter } from 'expo-router';

/** Back to where the item was opened, or to the gallery when it was opened by its address. */
export function useLeaveToGallery(): () => void {
  const router = useRouter();
  return () => {
    if (router.canGoBack()) router.back();
    else router.replace('/cap/gallery');
  };
}
