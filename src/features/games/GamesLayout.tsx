import { NestedStack } from '@/ui/layout/NestedStack';

export const GamesLayout = () => <NestedStack hostRoute="games" />;
