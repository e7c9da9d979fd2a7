import { featureLinkSlot } from '@/shell/slots';

export function registerGames(): void {
  featureLinkSlot.add({ href: '/games' });
}
