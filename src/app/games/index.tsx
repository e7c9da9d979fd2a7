export { GamesHubScreen as default } from '@/features/games/hub/GamesHubScreen';
