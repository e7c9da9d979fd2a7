import { QuizHeader } from '@/features/lessonKit/session/QuizHeader';

/** Of the pages before and after a game. */
export function GameStateHeader({ title, onClose }: { title: string; onClose: () => void }) {
  return <QuizHeader title={title} onClose={onClose} />;
}
