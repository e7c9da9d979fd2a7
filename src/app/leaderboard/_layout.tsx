export { LeaderboardLayout as default } from '@/features/games/leaderboard/LeaderboardLayout';
