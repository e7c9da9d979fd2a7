import { goBackOr } from '@/shell/routing/goBackOr';

export const leaveToGallery = () => goBackOr('/cap/gallery');
