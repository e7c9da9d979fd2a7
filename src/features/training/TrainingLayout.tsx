import { NestedStack } from '@/ui/layout/NestedStack';

/** The pages of script and training. */
export const TrainingLayout = () => <NestedStack hostRoute="training" />;
