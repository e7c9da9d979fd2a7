import { chromeV3 } from '@/features/courseContent/texts/chromeV3';
import type { CourseV3CardProps } from '@/features/lessonKit/cards/cardProps';
import { ContinueButton } from '@/features/lessonKit/frame/ContinueButton';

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
