import { useNavigation } from 'expo-router';

import { goBackOr } from '@/shell/routing/goBackOr';

export const leaveToGallery = () => goBackOr('/cap/gallery');

/**
 * For a page whose item has been deleted. The server may take a while, and whoever has gone on by then must not be taken
 * back from there.
 */
export function useLeaveDeleted(): () => void {
  const navigation = useNavigation();
  return () => {
    if (navigation.isFocused()) leaveToGallery();
  };
}
