import { chromeV3 } from '@/features/course/texts/chromeV3';
import type { CourseV3CardProps } from '@/features/lesson/cards/cardProps';
import { ContinueButton } from '@/features/lesson/kit/ContinueButton';

/** Ends a card that only teaches. */
export function FinishButton({
  locale,
  levelTheme,
  onComplete,
}: Pick<CourseV3CardProps, 'locale' | 'levelTheme' | 'onComplete'>) {
  return (
    <ContinueButton levelTheme={levelTheme} onPress={() => onComplete()}>
      {chromeV3(locale).continue}
    </ContinueButton>
  );
}
