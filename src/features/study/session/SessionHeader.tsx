import { LessonHeader } from '@/features/lessonKit/session/LessonHeader';
import { useSwipeOutLock } from '@/ui/layout/useSwipeOutLock';
import { Text } from '@/ui/text/Text';
import { useAppTheme } from '@/ui/theme/useAppTheme';

interface SessionHeaderProps {
  title: string;
  onClose: () => void;
  /** Nothing is lost by a swipe back. */
  canSwipeBack?: boolean;
}

/** For the pages around the questions. */
export function SessionHeader({ title, onClose, canSwipeBack = false }: SessionHeaderProps) {
  const { surface } = useAppTheme();
  useSwipeOutLock(!canSwipeBack);
  return (
    <LessonHeader
      onClose={onClose}
      gestureEnabled={canSwipeBack}
      title={
        <Text numberOfLines={1} style={{ fontSize: 17, fontWeight: '600', color: surface.text }}>
          {title}
        </Text>
      }
    />
  );
}
