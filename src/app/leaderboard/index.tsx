export { LeaderboardScreen as default } from '@/features/games/leaderboard/LeaderboardScreen';
