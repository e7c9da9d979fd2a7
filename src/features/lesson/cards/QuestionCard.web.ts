import { lazyCard } from './lazyCard';

/** All kinds of questions weigh as much as the other cards together. They come while the lesson loads. */
export const QuestionCard = lazyCard(
  async () => (await import('@/features/lessonCards/questions/QuestionCardV3')).QuestionCardV3,
);
