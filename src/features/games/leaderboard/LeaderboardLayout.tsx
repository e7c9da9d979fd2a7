import { NestedStack } from '@/ui/layout/NestedStack';

export const LeaderboardLayout = () => <NestedStack hostRoute="leaderboard" />;
