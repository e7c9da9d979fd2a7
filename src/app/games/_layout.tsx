export { GamesLayout as default } from '@/features/games/GamesLayout';
