export { GameRoute as default } from '@/features/games/GameRoute';
