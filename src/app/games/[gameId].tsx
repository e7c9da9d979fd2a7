export { GameRoute as default } from '@/features/games/session/GameRoute';
